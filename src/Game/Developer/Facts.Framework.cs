namespace Zoqa.Developer;

/// <summary>What the framework is at, and who works for it in each frame.</summary>
static partial class Facts
{
    const int MostTouches = 20;

    static readonly LinkedList<string> touches = [];

    static TimeModule Timers => GameFrameEntry.GetModule<TimeModule>();

    /// <summary>A tap is over before anybody can read about it.</summary>
    public static void Note(string touch)
    {
        touches.AddFirst(touch);
        if (touches.Count > MostTouches)
            touches.RemoveLast();
    }

    static IEnumerable<Fact> Framework()
    {
        var procedures = GameFrameEntry.GetModule<ProcedureManager>();
        return
        [
            new("Begun", GlobalData.IsFirstStartGame ? "With the program" : "Once more"),
            .. ProcedureManager.ListProcedureTypes().Select(type => new Fact("Procedure",
                procedures.CurrentProcedure?.GetType() == type ? $"{type.Name}  {TimeHelper.ToHHMMSS((int)procedures.CurrentProcedureTime)}" : type.Name)),
            .. GameFrameEntry.GetModule<FsmManager>().GetAllFsms().Select(static machine => new Fact("State machine", $"{machine.OwnerType.Name}  {machine.CurrentStateName}")),
            .. GameFrameEntry.GetAllModule().Select(static module => new Fact("Module", $"{module.GetType().Name}  {module.Priority}")),
            .. UpdateManager.Instance.Registered.Select(static called => new Fact("Called each frame", $"{called.actionName}  {called.handle}")),
            .. ReferencePool.GetAllReferencePoolInfos().Select(static pool => new Fact("Pool", $"{pool.Type.Name}  {pool.UsingReferenceCount} / {pool.UnusedReferenceCount}")),
            .. GameFrameEntry.GetModule<MineGameLogicModule>().Controllers.Select(static type => new Fact("Controller", type.Name)),
        ];
    }
}
