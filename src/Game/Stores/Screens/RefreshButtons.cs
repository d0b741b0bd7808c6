using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>How the player has a shelf filled anew, and how long until that happens by itself.</summary>
public sealed class RefreshButtons
{
    const int VideoPlace = 1111;

    readonly GameObject free, exchange, video;
    readonly Text countdown, count, breaks;
    readonly Image payIcon;
    Store? store;
    long shownSeconds = -1;

    /// <param name="screen">Has the buttons by their usual names.</param>
    public RefreshButtons(UIObject screen)
    {
        (free, exchange, video) = (screen.Get("btnFreeRefresh"), screen.Get("btnItemRefresh"), screen.Get("ADF"));
        (countdown, count, breaks, payIcon) = (screen.Get<Text>("txtRefreshCondition"), screen.Get<Text>("itemCount"), screen.Get<Text>("adTxt"), screen.Get<Image>("itemIcon"));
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

    /// <summary>On a button that takes a break: how many of those that there may be. Without a limit it says so.</summary>
    internal static string BreaksText(int count, int most) =>
        most < 0 ? Lang.Text("CommmonGameModule.TabStore1.watchADAny") : Lang.Text("CommmonGameModule.TabStore1.watchADBuy", most, $"{count}/{most}");

    /// <summary>What costs nothing comes first.</summary>
    public void Show(Store shown)
    {
        store = shown;
        var (forItems, forBreaks) = (store.RefreshesLeft(RefreshMode.Goods), store.RefreshesLeft(RefreshMode.Ads));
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

    /// <summary>Call it every second.</summary>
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
