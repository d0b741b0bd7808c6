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

    public bool IsEmpty => datas.TrueForAll(static decoration => ChristmasTreeControl.CountInBox(decoration.Id) == 0);

    public void Sort()
    {
        datas = [.. ChristmasActControl.I.Tree.Decorations
            .OrderByDescending(static decoration => ChristmasTreeControl.CountInBox(decoration.Id) > 0)];
        UpdateList();
    }

    public void Choose(ChristmasDescData? decoration)
    {
        Chosen = decoration;
        isSuggested = false;
        RefreshSoft();
        onChosen();
    }

    /// <summary>Chooses the first decoration in the box, because the last one is used up, and scrolls to it.</summary>
    public void ChooseNext()
    {
        Sort();
        Centered2Top(ScrollTime);
        Choose(IsEmpty ? null : datas[0]);
        isSuggested = true;
    }

    /// <summary>Called when the player taps a decoration: chooses it, or cancels the choice if it was chosen already.</summary>
    public void Tap(ChristmasDescData decoration) => Choose(Chosen == decoration && !isSuggested ? null : decoration);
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
