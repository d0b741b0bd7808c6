/*
 * Draws one title option by handing its id to ShowTitle, while ChoiceCell handles state and taps.
 */
using Zoqa.Engine;

namespace Zoqa.Profile;

/// <summary>A title in a list.</summary>
public sealed class TitleLoopItem : ChoiceCell
{
    public GameObject PersonalTitleInfo { get; set; } = null!;

    protected override void Draw(int id) => PersonalTitleInfo.ShowTitle(id);
}
