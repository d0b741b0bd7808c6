using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>The buttons with which the player restocks a shelf, and the time until it is restocked automatically.</summary>
public sealed class RefreshButtons
{
    const int VideoPlace = 1111;

    readonly GameObject free, exchange, video;
    readonly Text countdown, count, breaks;
    readonly Image payIcon;
    Store? store;
    long shownSeconds = -1;

    /// <param name="screen">Must contain the buttons with their usual names.</param>
    public RefreshButtons(UIObject screen)
    {
        free = screen.Get("btnFreeRefresh");
        exchange = screen.Get("btnItemRefresh");
        video = screen.Get("ADF");
        countdown = screen.Get<Text>("txtRefreshCondition");
        count = screen.Get<Text>("itemCount");
        breaks = screen.Get<Text>("adTxt");
        payIcon = screen.Get<Image>("itemIcon");
        screen.Get<Button>("btnFreeRefresh").AddClick(() => store?.FreeRefresh());
        screen.Get<Button>("btnItemRefresh").AddClick(() =>
        {
            if (store?.ItemRefresh() == false)
                ILevelScreen.Current.ShowTip("Store_TabStore2UI_NotEnough");
        });
        var button = screen.Get<UIVideoBtn>("btnADRefresh");
        button.TakesTickets = false;
        button.ResetVideoBtnData(VideoPlace);
        button.AddVideoPlayCallBack(success =>
        {
            if (success)
                store?.AdRefresh();
        });
    }

    /// <summary>Text for a button that offers short breaks: a number out of the maximum, or that there is no limit.</summary>
    internal static string BreaksText(int count, int max) =>
        max < 0 ? Lang.Text("CommmonGameModule.TabStore1.watchADAny") : Lang.Text("CommmonGameModule.TabStore1.watchADBuy", max, $"{count}/{max}");

    /// <summary>Shows the buttons for a store. The others are hidden while restocking is free.</summary>
    public void Show(Store shown)
    {
        store = shown;
        var forItems = store.RefreshesLeft(RefreshMode.Goods);
        var forBreaks = store.RefreshesLeft(RefreshMode.Ads);
        free.SetActive(store.CanFreeRefresh);
        exchange.SetActive(!store.CanFreeRefresh && forItems != 0);
        video.SetActive(!store.CanFreeRefresh && forBreaks != 0);
        if (store.RefreshPrice is [var price, ..])
        {
            payIcon.SetPriceIcon(price.itemId);
            count.Value = price.itemCount.ToString();
        }
        breaks.Value = BreaksText(forBreaks, store.RefreshLimit(RefreshMode.Ads));
        Tick();
    }

    /// <summary>Updates the countdown. Call this every second.</summary>
    public void Tick()
    {
        exchange.SetGray(store != null && !ItemhControl.I.CanPay(store.RefreshPrice));
        var seconds = store is { NextRefresh: > 0 and var next } ? Math.Max(0, next - TimeUtil.Now) / 1000 : -1;
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        countdown.GameObject.SetActive(seconds >= 0);
        countdown.Value = TimeHelper.ToDDHHMMSS((int)seconds);
    }
}
