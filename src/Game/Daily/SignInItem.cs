using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Daily;

/// <summary>A place on the stamp card.</summary>
public sealed class SignInItem(int place, Action<SignInItem> onTapped) : BaseItem
{
    /// <summary>Duration of the clip in which the stamp comes down.</summary>
    const float StampTime = 0.3f;

    const string Numerals = "一二三四五六七";

    Tween stamp;

    public int Place => place;

    /// <summary>Whether the stamp is still coming down. Its reward is shown afterwards.</summary>
    public bool IsStamping => stamp.IsRunning;

    static SignInActivityControl Control => SignInActivityControl.I;

    public override void Refresh()
    {
        var isReceived = Control.IsReceived(place);
        var reward = Control.RewardOf(place);
        Get<Text>("txt_day").SetLang("sign_osday", LangModule.IsChinese ? Numerals[place].ToString() : Control.GetDayNumByDayIdx(place));
        Get("img_redpoint").SetActive(Control.CanReceive(place));
        Get<Image>("img_reward_icon").SetItemIcon(reward.itemId);
        Get<Text>("txt_reward_num").Value = reward.ShortCount;
        ShowStamp(isReceived);
    }

    /// <summary>
    /// Shows the stamp, and then the reward, which the player can double with a short break. This also works if the stamp
    /// completes the card, which is then replaced immediately.
    /// </summary>
    public void Stamp(RewardData reward)
    {
        Get("img_redpoint").SetActive(false);
        ShowStamp(true);
        AudioControl.I.PlayAudio(AudioDefine.putdown);
        stamp = Tween.Call(StampTime, () => ItemhControl.I.DisplayGetItem([reward], showVideo: true))
            .Unscaled().OwnedBy(gameObject);
    }

    protected override void Awake()
    {
        gameObject.AddClick(() => onTapped(this));
        Refresh();
    }

    void ShowStamp(bool isReceived)
    {
        Get("received").SetActive(isReceived);
        var icon = Get<Image>("img_reward_icon");
        var count = Get<Text>("txt_reward_num");
        icon.Color = icon.Color.WithAlpha(isReceived ? 0.5f : 1);
        count.Color = count.Color.WithAlpha(isReceived ? 0.5f : 1);
    }
}
