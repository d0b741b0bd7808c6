/*
 * Runs one round of shaking as a coroutine: Begin hides the start controls and starts Run, which
 * counts down, polls the sensor until time is up and calls DropFood for every few shakes. The
 * counter of dropped ingredients determines the reward, while the counter of falling ones delays
 * the end until the last has sunk. AddCards then hands out the cards and brings back the close
 * button. Clock and animations use unscaled time, so the game's time scale does not affect them.
 */
using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// A tree that the player shakes for some seconds. Ingredients fall out of it into a large cup, and become cards.
/// </summary>
public sealed class ShakeUI : LevelPopUI
{
    const int Seconds = 15, CountFrom = 3;

    /// <summary>Height of the cup's rim above the lower edge of the screen.</summary>
    const float RimHeight = 835;

    const float SidewaysRoom = 450, HeadRoom = 30, PopTime = 0.3f;

    readonly ShakeSensor sensor = new();
    /// <summary>
    /// Images whose fall has ended, hidden and ready for reuse by DropFood.
    /// </summary>
    readonly Queue<Image> landed = [];
    int[] ingredients = [];
    int dropped, falling;

    /// <summary>
    /// The sound that replaces the level's music; -1 for silence during the countdown; null before that, or if the player has
    /// chosen their own music.
    /// </summary>
    int? tune;

    protected override bool IsPause => true;

    /// <summary>
    /// With 4 dropped ingredients and a ratio of 3, the player gets 12 cards.
    /// </summary>
    int Cards => dropped * Amounts.ShakeAddFood_addRatio;

    static ZoqaShakeControlData Amounts => ShakeControl.I.zoqaShakeControlData;

    protected override void Awake()
    {
        Platform.Handheld?.Refresh();
        AdControl.I.ReportActivityEnter(ActivityType.shakeingredients);
        ShakeControl.I.CurShowShakeAddFlag = true;
        ingredients = [.. LevelModelChangeCtrl.I.Current.Ingredients];
        CloseBy("btn_close", "btn_sure");
        Get<Button>("btn_shakeStart").AddClick(Begin);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        // The value -1 also passes, so the level's music returns even if the screen closes during
        // the countdown.
        if (tune is not { } playing)
            return;
        AudioControl.I.StopAudio(playing);
        CustomizationControl.I.PlayGameBGM(LevelModelChangeCtrl.I.Current.Tunes);
    }

    void Begin()
    {
        AdControl.I.ReportActivityStart(ActivityType.shakeingredients);
        if (!CustomizationControl.I.HasGameTune)
        {
            AudioControl.I.StopBGM();
            tune = -1;
        }
        // Counts the round at its start, so one that is broken off still uses up one of the city's
        // tries.
        ShakeControl.I.CurLevelShakeAddFoodCount++;
        // The close button stays hidden until AddCards, because the cards are handed out only
        // there.
        foreach (var name in (string[])["start", "btn_shakeStart", "btn_close"])
            Get(name).SetActive(false);
        foreach (var name in (string[])["timeing", "how"])
            Get(name).SetActive(true);
        ShowTime(Seconds);
        ShowDropped();
        World.Current.Routines.Start(Run(), this);
    }

    IEnumerator Run()
    {
        var number = Get<Text>("txt_beginTime");
        number.GameObject.SetActive(true);
        // Each number shrinks from double size within one second, and this tween paces the
        // countdown.
        for (var left = CountFrom; left > 0; left--)
        {
            number.Value = left.ToString();
            number.Transform.LocalScale = new(2);
            AudioControl.PlayClickAudio();
            yield return number.Transform.ScaleTo(1, 1).Unscaled().OwnedBy(this);
        }
        number.GameObject.SetActive(false);

        ShowTree(isShaken: true);
        if (tune != null)
        {
            AudioControl.I.PlayAudio(AudioDefine.shake, out var playing);
            tune = playing;
        }
        // A fixed end time keeps slow frames from prolonging the round.
        var end = Time.UnscaledNow + Seconds;
        var shakes = 0;
        while (Time.UnscaledNow < end)
        {
            // Rounds up, so 14.2 seconds left show as 15, and 0 appears only after the loop.
            ShowTime((int)Math.Ceiling(end - Time.UnscaledNow));
            // The sensor compares successive frames, so it is asked in each one. With a ratio of
            // 3, shakes 3, 6 and 9 drop food.
            if (sensor.IsShaken() && ++shakes % Math.Max(1, Amounts.ShakeAddFood_dropRatio) == 0)
                DropFood();
            yield return null;
        }
        ShowTime(0);
        // Food shaken loose in the last moment needs another 5 seconds to fall and sink. It is
        // already counted, but the result waits for it.
        while (falling > 0)
            yield return null;
        ShowTree(isShaken: false);
        AddCards();
    }

    /// <summary>Drops an ingredient into the cup. It floats up a little before it sinks behind the rim.</summary>
    void DropFood()
    {
        // Clones the template only while all earlier images are still in the air.
        if (!landed.TryDequeue(out var food))
            food = Get("food").Clone(Get("root").Transform).GetComponent<Image>()!;
        food.SetSpriteNew(Tables.dicFormulation[RandomHelper.Random<int>(ingredients)].imgName, "formulationIcon");
        food.GameObject.SetActive(true);
        Get("how").SetActive(false);
        dropped++;
        // Has to be matched by the decrement at the end of the sequence, or Run would wait
        // forever.
        falling++;
        ShowDropped();

        var place = food.RectTransform;
        // Local heights are measured from the middle of the root, the constants from its lower
        // edge. With a root 1920 high, top is 960, the food starts at 990, and the rim is at 835 -
        // 960 = -125.
        var top = Get<RectTransform>("root").Size.Y / 2;
        place.LocalPosition = new(RandomHelper.Random(-SidewaysRoom, SidewaysRoom), top + HeadRoom, 0);
        place.LocalEulerAngles = new(0, 0, RandomHelper.Random(0, 360));
        // Falls to the rim in 2.5 seconds, rises by 40 from 2.6 to 3.15, and then sinks to 150
        // below the rim until second 5. Insert takes times from the start of the sequence, so
        // changing one duration means adjusting the later ones.
        Tween.Sequence().Unscaled().OwnedBy(this)
            .Append(MoveTo(RimHeight, 2.5f).OnComplete(static () => AudioControl.I.PlayAudio(AudioDefine.putdown)))
            .Insert(0, place.RotateTo(60, 3.2f).Eased(Ease.Linear))
            .Insert(2.6f, MoveTo(RimHeight + 40, 0.55f))
            .Insert(3.15f, MoveTo(RimHeight - 150, 1.85f))
            .OnComplete(() =>
            {
                food.GameObject.SetActive(false);
                landed.Enqueue(food);
                falling--;
            });

        // Takes the sideways position when the sequence is built, so the food has to be placed
        // before the first call.
        Tween MoveTo(float height, float seconds) => place.LocalMoveTo(place.LocalPosition with { Y = height - top }, seconds).Eased(Ease.Linear);
    }

    /// <summary>Adds the cards, and then shows how many there are.</summary>
    void AddCards()
    {
        // Without a catch nothing is added or reported, but the panel below still appears with 0,
        // since the player needs its buttons to leave.
        if (Cards > 0)
        {
            LevelModelChangeCtrl.I.AddWaitCardNumInGame(Cards, false);
            AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
            AdControl.I.ReportShakeActivityComplete(Cards);
        }
        Get<Text>("txt_get").SetLang("ShakeUI_FoodReward", Cards);
        foreach (var name in (string[])["img_mask", "getRoot", "btn_close"])
            Get(name).SetActive(true);
        Get("getRoot").Transform.LocalScale = new(0.5f);
        Get("getRoot").Transform.ScaleTo(1, PopTime).Eased(Ease.OutBack).Unscaled();
    }

    void ShowTree(bool isShaken)
    {
        Get("zoqa_yyy_act").SetActive(isShaken);
        Get("zoqa_yyy_idle").SetActive(!isShaken);
    }

    void ShowTime(int seconds) => Get<Text>("txt_shakeTime").SetLang("ShakeUI_TimeTick", seconds);

    void ShowDropped() => Get<Text>("txt_foodget").SetLang("ShakeUI_GotFood", dropped);
}
