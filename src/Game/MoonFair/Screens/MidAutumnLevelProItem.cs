/*
 * Maps the state of a grade to the lantern's display states; a grade that is neither passed nor
 * current is shown as waiting.
 */
using Zoqa.Engine;

namespace Zoqa.MoonFair;

/// <summary>A grade of a level, shown as a lantern.</summary>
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
