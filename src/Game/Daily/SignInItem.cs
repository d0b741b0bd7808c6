using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Daily;

/// <summary>A day on the stamp card.</summary>
public sealed class SignInItem(int place, Action onTaken) : BaseItem
{
    const float StampTime = 0.5f;
    const string Numerals = "一二三四五六七";

    static SignInActivityControl Control => SignInActivityControl.I;

    public override void Refresh()
    {
        var (isReceived, reward) = (Control.IsReceived(place), Control.RewardOf(place));
        var isChinese = LangModule.LangTypeStatic is ELangType.ZH_CN or ELangType.ZH_TW;
        Get<Text>("txt_day").SetLang("sign_osday", isChinese ? Numerals[place].ToString() : Control.GetDayNumByDayIdx(place));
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
        gameObject.AddClick(Receive);
        Refresh();
    }

    /// <summary>The stamp comes down first.</summary>
    void Receive()
    {
        if (Control.ReceiveDay(place) is not { } reward)
            return;
        AudioControl.I.PlayAudio(AudioDefine.putdown);
        Tween.Call(StampTime, () => transform.ShowGain(reward.itemCount)).Unscaled().OwnedBy(gameObject);
        onTaken();
    }
}
