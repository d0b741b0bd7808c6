using Zoqa.Engine.UI;

namespace Zoqa.MoonFair;

/// <summary>A lantern over the lake.</summary>
public sealed class LanternItem(Action onClick) : BaseItem
{
    /// <param name="riddle">The index of the lantern with the riddle; -1 while no lantern is lit.</param>
    public void Show(int lantern, int riddle, IReadOnlyList<string> wishes)
    {
        Get<StateComponent>("state").SetState(riddle < 0 ? "Riddle" : riddle == lantern ? "Chosen" : "Wish");
        if (riddle >= 0 && riddle != lantern)
            Get<Text>("txt_greeting").SetLang(wishes[(lantern < riddle ? lantern : lantern - 1) % wishes.Count]);
    }

    protected override void Awake() => gameObject.GetComponent<Button>()!.AddClick(onClick);
}
