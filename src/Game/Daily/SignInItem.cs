using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Daily;

/// <summary>A day on the stamp card.</summary>
public sealed class SignInItem(int place) : BaseItem
{
    const string Numerals = "一二三四五六七";

    static SignInActivityControl Control => SignInActivityControl.I;

    public override void Refresh()
    {
        var (isReceived, reward) = (Control.IsReceived(place), Control.RewardOf(place));
        Get<Text>("txt_day").SetLang("sign_osday", LangModule.LangTypeStatic is ELangType.ZH_CN or ELangType.ZH_TW ? Numerals[place] : Control.GetDayNumByDayIdx(place));
        Get("img_redpoint").SetActive(Control.CanReceive(place));
        Get("received").SetActive(isReceived);
        var (icon, count) = (Get<Image>("img_reward_icon"), Get<Text>("txt_reward_num"));
        icon.SetItemIcon(reward.itemId);
        count.Value = reward.ShortCount;
        icon.Color = icon.Color.WithAlpha(isReceived ? 0.5f : 1);
        count.Color = count.Color.WithAlpha(isReceived ? 0.5f : 1);
    }

    protected override void Awake()
    {
        gameObject.AddClick(() => Control.ReceiveDay(place));
        Refresh();
    }
}
