using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The sleigh ride: a board with a piece and gifts, and above it a bar that shows the completed rounds.</summary>
public sealed class ChristmasTravelUI : ChristmasPlaceUI
{
    const float FillTime = 0.5f, Speedup = 3;

    readonly List<ChristmasTravelRewardItem> gifts = [];

    /// <summary>The move that is being shown; null if there is none. During a move, the player can only speed it up.</summary>
    SleighMove? ride;

    protected override long Arriving =>
        ride?.Gift.Where(static thing => thing.itemId == ItemHConst.Item_Gingerbread).Sum(static thing => thing.itemCount) ?? 0;

    static ChristmasTravelControl Sleigh => Festival.Travel;

    static ChristmasTraGiftConfig[] Rounds => [.. Tables.dicChristmasTraGift.Values];

    ChristmasTravelMap Map => Get<ChristmasTravelMap>("map");

    Animation Die => Get<Animation>("touzi");

    float Step => Get<RectTransform>("RewardProValue").Size.X / Rounds.Length;

    public override void Dispose()
    {
        foreach (var gift in gifts)
            gift.Dispose();
        base.Dispose();
    }

    /// <summary>Shows a move. Does nothing during another one, or if it is null.</summary>
    public void ShowMove(SleighMove? next)
    {
        if (next == null || ride != null)
            return;
        ride = next;
        ShowGingerbread();
        World.Current.Routines.Start(AnimateMove(next), this);
    }

    protected override void Awake()
    {
        CloseByAction(() =>
        {
            if (ride == null)
                CloseSelf();
        }, "btn_close");
        Get<Button>("BtnOperate").AddClick(() =>
        {
            if (ride != null)
                HurryUp();
            else if (ChristmasTravelControl.CurDiceNum == 0)
                Screens.Show<ChristmasQuestUI>();
            else
                ShowMove(Sleigh.Roll());
        });
        Get<Button>("TaskBtn").AddClick(() =>
        {
            if (ride == null)
                Screens.Show<ChristmasQuestUI>();
        });
        Get("land").AddClick(HurryUp);
        Map.Init(Sleigh.CurPosBoxIndex);
        AddGifts();
        Fill(Sleigh.CurCircleRound, 0);
        Listen(GlobalEventType.Item_ItemChange, _ => ShowDice());
        Listen(GlobalEventType.AfterDisplayGetItem, _ => ShowGingerbread());
        ShowDice();
        base.Awake();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        Screens.Close<ChristmasQuestUI>();
        if (ride != null)
            Festival.Gifts.ShowLater(ride.Gift);
    }

    /// <summary>Shows the number of dice. If there are none, the button leads to the quests.</summary>
    void ShowDice()
    {
        Get<Text>("texDice").Value = ChristmasTravelControl.CurDiceNum.ToString();
        Get<Text>("texRoll").SetLang(ChristmasTravelControl.CurDiceNum > 0 ? "ChristmasTravelUI_roll" : "ChristmasTravelUI_win");
    }

    void AddGifts()
    {
        var bar = Get<RectTransform>("objRewardPro");
        foreach (var (i, round) in Rounds.Index())
        {
            var gift = new ChristmasTravelRewardItem(round, i == Rounds.Length - 1);
            gift.Instantiate(bar);
            gift.rectTransform.AnchorMin = gift.rectTransform.AnchorMax = new(0, 0.5f);
            gift.rectTransform.AnchoredPosition = new(Step * (i + 1), 0);
            gifts.Add(gift);
        }
    }

    /// <summary>Fills the bar, so that it reaches each gift after the right number of rounds.</summary>
    void Fill(int circles, float seconds)
    {
        Get<Text>("texCircle").SetLang("ChristmasTraveUI_Circle", circles);
        var before = 0;
        var reached = 0f;
        foreach (var round in Rounds)
        {
            reached += Math.Clamp((float)(circles - before) / (round.targetValue - before), 0, 1);
            before = round.targetValue;
        }
        Get<RectTransform>("RewardProValue").AnchoredMoveTo(new(Step * reached, 0), seconds).OwnedBy(this);
        gifts.ForEach(static gift => gift.Refresh());
    }

    /// <summary>Called when the player taps during a move. Speeds up the rest of it.</summary>
    void HurryUp()
    {
        Die.Speed = Speedup;
        Map.IsHurried = true;
    }

    IEnumerator AnimateMove(SleighMove next)
    {
        Die.Speed = 1;
        Map.IsHurried = false;
        AudioControl.I.PlayAudio(AudioDefine.dice);
        Get("img_touzi").SetActive(false);
        Die.GameObject.SetActive(true);
        Die.Play($"{next.Points:00}");
        yield return Wait.For(() => !Die.IsPlaying);
        yield return Map.ChessMove(next.From, next.Points);
        Fill(Sleigh.CurCircleRound, FillTime);
        ride = null;
        if (next.Gift.Count > 0)
            ItemhControl.I.DisplayGetItem(next.Gift);
    }
}
