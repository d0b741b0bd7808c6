using Zoqa.Engine;

namespace Zoqa.MainMenu;

/// <summary>The display of the levels on the tea boat.</summary>
public sealed class MidAutumnMainFunUI : FestivalLevelUI
{
    protected override Transform Purse => Get("tin").Transform;

    protected override FestivalGradeItem NewGradeItem() => new MidAutumnLevelProItem();
}
