using Zoqa.Engine;

namespace GameFrame;

/// <summary>Creates the game's state machines, and updates them in the order in which they were created.</summary>
public sealed class FsmManager : GameFrameModule
{
    /// <summary>
    /// All machines. Destroyed ones stay until the next update, because a machine can be destroyed while it is updated.
    /// </summary>
    readonly List<FsmBase> fsms = [];

    public override int Priority => 80;

    public int Count => fsms.Count(static fsm => !fsm.IsDestroyed);

    public FsmBase[] GetAllFsms() => [.. fsms.Where(static fsm => !fsm.IsDestroyed)];

    public bool HasFsm<T>(string name = "") where T : class => GetFsm<T>(name) != null;

    public IFsm<T>? GetFsm<T>(string name = "") where T : class => Find<T>(name);

    public IFsm<T> CreateFsm<T>(T owner, params FsmState<T>[] states) where T : class => CreateFsm("", owner, states);

    public IFsm<T> CreateFsm<T>(string name, T owner, params FsmState<T>[] states) where T : class
    {
        if (HasFsm<T>(name))
            throw new GameFrameException($"Already exist FSM '{Utility.Text.GetFullName(typeof(T), name)}'.");
        var fsm = new Fsm<T>(name, owner, states);
        fsms.Add(fsm);
        return fsm;
    }

    /// <returns>Whether there was such a machine.</returns>
    public bool DestroyFsm<T>(string name = "") where T : class
    {
        var fsm = Find<T>(name);
        fsm?.Shutdown();
        return fsm != null;
    }

    /// <inheritdoc cref="DestroyFsm{T}(string)"/>
    public bool DestroyFsm<T>(IFsm<T> fsm) where T : class =>
        DestroyFsm<T>((fsm ?? throw new GameFrameException("FSM is invalid.")).Name);

    public override void Update(float elapsed, float realElapsed)
    {
        fsms.RemoveAll(static fsm => fsm.IsDestroyed);
        for (var i = 0; i < fsms.Count; i++)
            if (!fsms[i].IsDestroyed)
                Safely.Call(fsms[i], (elapsed, realElapsed), static (fsm, time) => fsm.Update(time.elapsed, time.realElapsed));
    }

    public override void Shutdown()
    {
        foreach (var fsm in GetAllFsms())
            Safely.Call(fsm, static fsm => fsm.Shutdown());
        fsms.Clear();
    }

    Fsm<T>? Find<T>(string name) where T : class
    {
        foreach (var fsm in fsms)
            if (fsm is Fsm<T> { IsDestroyed: false } found && found.Name == name)
                return found;
        return null;
    }
}
