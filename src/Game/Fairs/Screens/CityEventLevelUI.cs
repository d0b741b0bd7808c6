using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The map of a fair, with its stops and their gifts. When the player has passed a stop, the map shows the gift, tells the next
/// part of the story, and lights the way to the next stop.
/// </summary>
public sealed class CityEventLevelUI : BaseUI
{
    const float FullBar = 215;

    readonly List<CityEventLevelReward> gifts = [];
    List<int> news = [];
    long unseenStickers;

    public CityEventLevelUI()
    {
        OpenAnim = EUIAnim.FadeIn;
        CloseAnim = EUIAnim.FadeOut;
    }

    static Fair Fair => CityEventControl.I.Current;

    protected override void Awake()
    {
        CustomizationControl.I.PlayGameBGM(Fair.Tune);
        gameObject.GetOrAddComponent<CanvasGroup>().Interactable = false;
        Get<Button>("StartBtn").AddClick(CityEventControl.I.Play);
        Get<Button>("TaskBtn").AddClick(static () => Screens.Show<CityEventQuestUI>());
        ActivityControl.I.BindActivity(ShopControl.Shops, Get<Button>("ShopBtn"));
        CloseByAction(GoHome, "BackBtn");
        Listen(GlobalEventType.Item_ItemChange, _ => ShowStickers());
        ShowFair();
        news = Fair.ShowGifts();
        unseenStickers = Fair.StickersIn(news);
        ShowStickers();
        for (var stop = 1; stop <= Fair.Stops.Count; stop++)
            ShowStop(stop);
    }

    // The map covers the start screen, so that need not be drawn.
    protected override void OpenLater()
    {
        Screens.SetActive<StartUI>(false);
        World.Current.Routines.Start(ShowNews(), this);
    }

    protected override void CloseBefore() => Screens.SetActive<StartUI>(true);

    public override void Dispose()
    {
        gifts.ForEach(static gift => gift.Dispose());
        base.Dispose();
    }

    IEnumerable<RewardData> NewGifts => news.Select(Fair.GiftOf);

    /// <summary>Shows the gifts of newly passed stops, and tells the story. The map does not accept taps before that.</summary>
    IEnumerator ShowNews()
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
        if (Fair.ShowStory(() => isTold = true))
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

    /// <summary>
    /// Shows the state of a stop. A newly passed stop still looks as before, until <see cref="ShowNews"/> has shown its gift.
    /// </summary>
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

    /// <summary>The lights on the way from a stop to the next one.</summary>
    IEnumerable<GameObject> StepsFrom(int stop)
    {
        var way = Get("route" + stop).Transform;
        for (var i = 0; i < way.ChildCount; i++)
            yield return way.GetChild(i).Find("lightNode")!.GameObject;
    }

    void ShowStickers() => Get<Text>("StrickerText").Value = (ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi) - unseenStickers).ToString();

    /// <summary>Shows the tip of a gift, and hides all others; null hides all.</summary>
    void ShowTip(CityEventLevelReward? asked)
    {
        foreach (var gift in gifts)
            gift.Explain(gift == asked);
    }
}
