using Zoqa.Engine;

namespace Zoqa.MoonFair;

/// <summary>A lantern for each grade of a level.</summary>
public sealed class MidAutumnLevelProItem : FestivalGradeItem
{
    protected override GameObject Reward => Get("reward");

    protected override GameObject Ratio => Get("objRatio");

    protected override void SetState(GradeState state) => Get<StateComponent>("state").SetState(state switch
    {
        GradeState.Passed => "Com",
        GradeState.Current => "Now",
        _ => "Wait",
    });
}
