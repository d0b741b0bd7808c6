namespace Zoqa.Christmas;

/// <summary>A grade of a level at the tea stand, shown as a bauble that lights up when the grade is passed.</summary>
public sealed class ChristmasLevelProItem : FestivalGradeItem
{
    protected override void SetState(GradeState state) => Get<StateComponent>("statePoint").SetState(state.ToString());
}
