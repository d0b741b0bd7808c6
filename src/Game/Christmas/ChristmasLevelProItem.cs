namespace Zoqa.Christmas;

/// <summary>A grade of the stall: a bauble that is lit when it is passed.</summary>
public sealed class ChristmasLevelProItem : FestivalGradeItem
{
    protected override void SetState(GradeState state) => Get<StateComponent>("statePoint").SetState(state.ToString());
}
