using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Christmas;

/// <summary>The box of decorations beside the tree. Those that the player owns come first.</summary>
public sealed class ChristmasBox(Action onChosen) : DynamicListProvider<ChristmasDescData>
{
    const float ScrollTime = 0.3f;

    /// <summary>
    /// Whether the game has chosen the decoration, and not the player. If so, the player's first tap confirms the choice.
    /// </summary>
    bool isSuggested;

    /// <summary>The decoration that will be hung up next; null if none is chosen.</summary>
    public ChristmasDescData? Chosen { get; private set; }

    public bool IsEmpty => !datas.Exists(IsInBox);

    public void Sort()
    {
        datas = [.. ChristmasActControl.I.Tree.Decorations.OrderByDescending(IsInBox)];
        UpdateList();
    }

    public void Choose(ChristmasDescData? decoration)
    {
        Chosen = decoration;
        isSuggested = false;
        RefreshSoft();
        onChosen();
    }

    /// <summary>
    /// Chooses another decoration, because the last one of its kind is used up. It is the one that is now at the same place in
    /// the list, or otherwise the one before it. The list only scrolls if this decoration is out of view.
    /// </summary>
    public void ChooseNext()
    {
        var place = datas.IndexOf(Chosen!);
        Sort();
        var next = datas.FindLastIndex(place, IsInBox);
        Choose(next < 0 ? null : datas[next]);
        isSuggested = true;
        if (next >= 0 && _dynamicList is { } list && (next < list.ShowMinIdx || next > list.ShowMaxIdx))
            CenteredWithIndex(next, ScrollTime);
    }

    /// <summary>Called when the player taps a decoration: chooses it, or cancels the choice if it was chosen already.</summary>
    public void Tap(ChristmasDescData decoration) => Choose(Chosen == decoration && !isSuggested ? null : decoration);

    static bool IsInBox(ChristmasDescData decoration) => ChristmasTreeControl.CountInBox(decoration.Id) > 0;
}

/// <summary>A decoration in the box, with the number that the player owns.</summary>
public sealed class ChristmasDescoItem : DynamicBaseItem
{
    const float PopTime = 0.5f;

    ChristmasBox box = null!;
    ChristmasDescData decoration = null!;

    public Transform Button => Get("btn").Transform;

    public override void OnCreate(IDynamicListProvider provider) => box = (ChristmasBox)provider;

    public override void OnRenderer(int index)
    {
        decoration = box.GetData(index);
        var count = ChristmasTreeControl.CountInBox(decoration.Id);
        Get<Image>("Icon").SetItemIcon(decoration.Id);
        Get<Text>("texNum").Value = count.ToString();
        Get<Text>("texAddPoint").Value = $"+{decoration.Points}{LangConfigHelper.ChristmasDesoUI_Tip}";
        Get<StateComponent>("statePoint").SetState(count > 0 ? "Unlock" : "Lock");
        var isChosen = box.Chosen == decoration;
        if (Get("SelectNode").ActiveSelf == isChosen)
            return;
        Get("SelectNode").SetActive(isChosen);
        ShowPoints(isChosen);
    }

    protected override void Awake() => Get<Button>("btn").AddClick(() => box.Tap(decoration));

    void ShowPoints(bool isChosen)
    {
        var tip = Get<RectTransform>("ImgPointTip");
        Tween.KillAll(tip);
        tip.LocalScale = default;
        if (isChosen)
            Tween.Sequence().Append(tip.ScaleTo(1, PopTime).Eased(Ease.OutBack)).AppendInterval((float)Settings.CityTipExitTime)
                .Append(tip.ScaleTo(0, PopTime).Eased(Ease.InBack)).Unscaled().OwnedBy(tip);
    }
}
