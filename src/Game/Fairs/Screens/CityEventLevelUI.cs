using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The map of a fair: its stops with their gifts, and the way between them. Who has passed a stop first sees its gift, then
/// hears how the story goes on, and then the way lights up to the next one.
/// </summary>
public sealed class CityEventLevelUI : BaseUI
{
    const float FullBar = 215;

    readonly List<CityEventLevelReward> gifts = [];
    List<int> news = [];
    long unseenStickers;

    public CityEventLevelUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    static Fair Fair => CityEventControl.I.Current;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    protected override void Awake()
    {
        CustomizationControl.I.PlayGameBGM(Fair.Tune);
        gameObject.GetOrAddComponent<CanvasGroup>().Interactable = false;
        Get<Button>("StartBtn").AddClick(CityEventControl.I.Play);
        Get<Button>("TaskBtn").AddClick(static () => Screens.Show<CityEventQuestUI>());
        ActivityControl.I.BindActivity(ShopControl.Shops, Get<Button>("ShopBtn"));
        LeaveBy(GoHome, "BackBtn");
        Listen(GlobalEventType.Item_ItemChange, _ => ShowStickers());
        ShowFair();
        news = Fair.ShowGifts();
        unseenStickers = Fair.StickersIn(news);
        ShowStickers();
        for (var stop = 1; stop <= Fair.Stops.Count; stop++)
            ShowStop(stop);
    }

    /// <summary>Behind the map nothing need be drawn.</summary>
    protected override void OpenLater()
    {
        Screens.SetActive<StartUI>(false);
        World.Current.Routines.Start(TellNews(), this);
    }

    protected override void CloseBefore() => Screens.SetActive<StartUI>(true);

    public override void Dispose()
    {
        gifts.ForEach(static gift => gift.Dispose());
        base.Dispose();
    }

    IEnumerable<RewardData> NewGifts => news.Select(Fair.GiftOf);

    /// <summary>The map takes no taps before the player knows what is new.</summary>
    IEnumerator TellNews()
    {
        if (NewGifts.Any())
        {
            ItemhControl.I.DisplayGetItem(NewGifts);
            yield return Wait.For(static () => !ItemhControl.IsShowing);
        }
        unseenStickers = 0;
        ShowStickers();
        foreach (var stop in news)
            gifts[stop - 1].Show(isTaken: true);
        var isTold = false;
        if (Fair.TellStory(() => isTold = true))
            yield return Wait.For(() => isTold);
        gameObject.GetComponent<CanvasGroup>()!.Interactable = true;
        foreach (var stop in news.Where(static stop => stop < Fair.Stops.Count).ToList())
        {
            foreach (var step in StepsFrom(stop))
            {
                step.SetActive(true);
                AudioControl.I.PlayAudio(AudioDefine.putdown);
                yield return Wait.Seconds(AnimatioinConst.CityEventLevelRouteAniTime);
            }
            news.Remove(stop);
            ShowStop(stop + 1);
            AudioControl.I.PlayAudio(AudioDefine.unlock);
        }
    }

    void GoHome()
    {
        CloseSelf();
        CityEventControl.GoHome();
    }

    void ShowFair()
    {
        var map = Get<Image>("Map");
        map.Sprite = BundleStore.Content.Sprite(AssetsPathConst.CityEventLevelMapPath + Fair.Row.ActivityBGTexture);
        map.Transform.LocalScale = new(MathF.Max(rectTransform.Size.X, rectTransform.Size.Y) / map.RectTransform.Size.Y);
        map.AddClick(() => ShowTip(null));
        Get<Text>("eventName").SetLang(Fair.Row.ActivityName);
        Get<Text>("LevelText").Value = Fair.Level.Bar.Grade.ToString();
        Get<RectTransform>("Fill").SetSize(Axis.Horizontal, Fair.Level.Bar.Fill * FullBar);
        for (var stop = 1; stop <= Fair.Stops.Count; stop++)
        {
            var gift = new CityEventLevelReward(Fair.GiftOf(stop), ShowTip);
            gift.InstantiateNoNewItem(Get("reward" + stop));
            gifts.Add(gift);
        }
    }

    /// <summary>What the player has not been told yet stays as it was.</summary>
    void ShowStop(int stop)
    {
        var isPassed = stop < Fair.Stop && !news.Contains(stop);
        var isReached = stop == 1 || (stop <= Fair.Stop && !news.Contains(stop - 1));
        var point = Get("point" + stop).Transform;
        point.Find("lightNode")!.GameObject.SetActive(isReached);
        point.Find("grayNode")!.GameObject.SetActive(!isReached);
        gifts[stop - 1].Show(isPassed);
        if (stop < Fair.Stops.Count)
            foreach (var step in StepsFrom(stop))
                step.SetActive(isPassed);
    }

    /// <summary>The lights on the way to the next stop.</summary>
    IEnumerable<GameObject> StepsFrom(int stop)
    {
        var way = Get("route" + stop).Transform;
        for (var i = 0; i < way.ChildCount; i++)
            yield return way.GetChild(i).Find("lightNode")!.GameObject;
    }

    void ShowStickers() => Get<Text>("StrickerText").Value = (ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi) - unseenStickers).ToString();

    /// <summary>One at a time.</summary>
    void ShowTip(CityEventLevelReward? asked)
    {
        foreach (var gift in gifts)
            gift.Explain(gift == asked);
    }
}
