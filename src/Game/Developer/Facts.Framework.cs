/*
 * Gathers the state of the framework as rows for a page of the developer tools, and keeps the list
 * of recent touches. RecordTouch fills that list from outside, and the input page reads it later.
 * Framework asks each module for its present state whenever it is called, so nothing about the
 * modules is stored here.
 */
namespace Zoqa.Developer;

// The page about the framework, and the recorded touches.
static partial class Facts
{
    const int MaxTouches = 20;

    static readonly LinkedList<string> touches = [];

    static TimeModule Timers => GameFrameEntry.GetModule<TimeModule>();

    /// <summary>Records a touch for the input page, because a tap is too short to read its values live.</summary>
    public static void RecordTouch(string touch)
    {
        touches.AddFirst(touch);
        // The newest touch is at the front, so the 21st pushes out the oldest at the end.
        if (touches.Count > MaxTouches)
            touches.RemoveLast();
    }

    static IEnumerable<Fact> Framework()
    {
        var procedures = GameFrameEntry.GetModule<ProcedureManager>();
        // Describe gives plain names while no procedure runs, because null differs from each type.
        // The cast drops fractions: 65.9 seconds count as 65.
        return
        [
            new("Kind of start", GlobalData.IsFirstStartGame ? "First" : "Restart"),
            .. ProcedureManager.ListProcedureTypes().Select(type => new Fact("Procedure", Describe(type))),
            .. GameFrameEntry.GetModule<FsmManager>().GetAllFsms()
                .Select(static machine => new Fact("State machine", $"{machine.OwnerType.Name}  {machine.CurrentStateName}")),
            .. GameFrameEntry.GetAllModule().Select(static module => new Fact("Module", $"{module.GetType().Name}  {module.Priority}")),
            .. UpdateManager.Instance.Registered.Select(static called => new Fact("Called every frame", $"{called.actionName}  {called.handle}")),
            .. ReferencePool.GetAllReferencePoolInfos()
                .Select(static pool => new Fact("Pool", $"{pool.Type.Name}  {pool.UsingReferenceCount} / {pool.UnusedReferenceCount}")),
            .. GameFrameEntry.GetModule<MineGameLogicModule>().Controllers.Select(static type => new Fact("Controller", type.Name)),
        ];

        // Only the current procedure has a time.
        string Describe(Type procedure) => procedures.CurrentProcedure?.GetType() != procedure ? procedure.Name
            : $"{procedure.Name}  {TimeHelper.ToHHMMSS((int)procedures.CurrentProcedureTime)}";
    }
}
