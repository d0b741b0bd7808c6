using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Christmas;

/// <summary>A gift on a progress bar. Until the player reaches it, a tap shows its content.</summary>
/// <param name="worth">The number on the bar at which the player reaches the gift.</param>
/// <param name="take">Gives the player the content.</param>
public abstract class ChristmasGiftItem(int worth, IReadOnlyList<RewardData> content, Func<bool> isReached, Func<bool> isTaken, Action take)
    : BaseItem
{
    const float PopTime = 0.5f, TakenAlpha = 0.8f, IconScale = 0.8f;

    /// <summary>
    /// The names of parts in the template: the button, the text with its number, the picture of a frame, the bubble with the
    /// content, the sheet in the bubble, and the title on the sheet.
    /// </summary>
    protected abstract (string Button, string Worth, string Frame, string Bubble, string Sheet, string Title) Names { get; }

    protected RectTransform Sheet => Get<RectTransform>(Names.Sheet);

    RectTransform Bubble => Get<RectTransform>(Names.Bubble);

    public override void Refresh()
    {
        Get<StateComponent>("getStatePoint").SetState(!isReached() ? "NoCom" : isTaken() ? "AlreadyGet" : "WaitGet");
        Get<CanvasGroup>("objReward").Alpha = isReached() && isTaken() ? TakenAlpha : 1;
    }

    protected override void Awake()
    {
        Get<Text>(Names.Worth).Value = worth.ToString();
        Get<Button>(Names.Button).AddClick(OnTap);
        Listen(GlobalEventType.ChristmasTravelClickProReward, args =>
        {
            if (args[0] != this)
                Hide();
        });
        Fill();
        Refresh();
    }

    /// <summary>Shows the content: a frame or a title as it looks, and other things in a package.</summary>
    void Fill()
    {
        var kind = content is [var only] ? ItemhControl.I.GetItemType(only.itemId) : ItemhType.None;
        Get<StateComponent>("itemStatePoint").SetState(kind switch
        {
            ItemhType.SkinHeadFrame => "HeadFrameItemState",
            ItemhType.SkinTitle => "TitleItemState",
            _ => "OtherItemState",
        });
        if (kind == ItemhType.SkinHeadFrame)
            Get<Image>(Names.Frame).SetItemIcon(content[0].itemId);
        Get(Names.Title).ShowTitle(kind == ItemhType.SkinTitle ? content[0].itemId : 0);
        if (kind != ItemhType.SkinTitle)
            foreach (var (item, count) in content)
            {
                var cell = new IconNumItem();
                cell.Instantiate(Get("item_slot"), Sheet);
                cell.SetData(item, count);
                cell.SetIconScale(IconScale);
            }
        Sheet.GameObject.GetComponent<MidLayoutMono>()!.ResetLayOut();
    }

    void OnTap()
    {
        if (isReached())
        {
            take();
            Refresh();
            return;
        }
        MsgDispatcher.SendMessage(GlobalEventType.ChristmasTravelClickProReward, this);
        Tween.KillAll(Bubble);
        Tween.Sequence().Append(Bubble.ScaleTo(1, PopTime).Eased(Ease.OutBack)).AppendInterval((float)Settings.CityTipExitTime)
            .Append(Bubble.ScaleTo(0, PopTime).Eased(Ease.InBack)).Unscaled().OwnedBy(Bubble);
    }

    void Hide()
    {
        if (Bubble.LocalScale.X <= 0)
            return;
        Tween.KillAll(Bubble);
        Bubble.ScaleTo(0, PopTime / 2).Eased(Ease.InBack).Unscaled().OwnedBy(Bubble);
    }
}
