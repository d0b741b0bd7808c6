using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Rooftop;

/// <summary>The button of a prop. It uses the prop or, if the player has none, offers a short break for one.</summary>
public sealed class StackProp : Component
{
    public int item { get; set; }

    public StateComponent state { get; set; } = null!;

    public TextRenderer count { get; set; } = null!;

    public Button use { get; set; } = null!;

    public UIVideoBtn video { get; set; } = null!;

    public UIVideoBtn ticket { get; set; } = null!;

    static StackActivityControl Game => StackActivityControl.I;

    /// <param name="act">Uses the prop. Returns false if there is nothing to do.</param>
    /// <param name="lack">Key of the text that says that there is nothing to do.</param>
    public void Bind(StackNodeManager roof, Func<bool> act, string lack)
    {
        use.AddClick(() =>
        {
            if (roof.IsFree)
                Use(act, lack);
        });
        foreach (var button in (UIVideoBtn[])[video, ticket])
        {
            button.ResetVideoBtnData(item == ItemHConst.Item_StackMagnet ? Game.Level.Kind.Videos.Magnet : Game.Level.Kind.Videos.Arrange);
            button.AddVideoPlayCallBack(success =>
            {
                if (success && Game.CanEarn(item))
                    Game.Earn(item);
            });
        }
        // A new game offers the props again.
        roof.Changed += () => Refresh([]);
    }

    protected override void OnEnable() => MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, Refresh);

    protected override void OnDisable() => MsgDispatcher.RemoveEventListener(GlobalEventType.Item_ItemChange, Refresh);

    void Use(Func<bool> act, string lack)
    {
        if (ItemhControl.I.GetItemCount(item) == 0)
            MainLevelPlayUICtrl.I.ShowTip("StackPropTip");
        else if (act())
            ItemhControl.I.CostItem(item, 1);
        else
            MainLevelPlayUICtrl.I.ShowTip(lack);
    }

    void Refresh(object[] args)
    {
        var owned = ItemhControl.I.GetItemCount(item);
        count.Value = owned.ToString();
        state.SetState(owned > 0 ? "HaveNum" : Game.CanEarn(item) && video.CheckCanShowVideo() ? "Video" : "Limited");
        var hasTicket = ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD) > 0;
        video.GameObject.SetActive(!hasTicket);
        ticket.GameObject.SetActive(hasTicket);
    }
}
