namespace Zoqa.Common;

/// <summary>Lets pop-ups come one after the other, the kind with the smallest value first.</summary>
/// <param name="open">Opens one. It is called again whenever another one joins the queue, so a pop-up that is open must stay as it is.</param>
public sealed class PopUITool<T>(PopUITool<T>.PopUIDelegate? open = null) where T : struct, Enum
{
    readonly SortedDictionary<T, object[]> pending = [];
    Action? onAllDone;

    public delegate void PopUIDelegate(T key, object[] args);

    /// <summary>Off, pop-ups only gather.</summary>
    public bool checkPopSwift { get; set; }

    /// <summary>One that waits already keeps its arguments.</summary>
    public void AddStartUIPopType(T key, params object[] args)
    {
        CheckComPop();
        if (pending.TryAdd(key, args))
            OpenNext();
    }

    /// <summary>A pop-up is over, or no longer wanted.</summary>
    /// <param name="popNext">Lets the next one come.</param>
    /// <returns>Whether one came.</returns>
    public bool RemoveStartUIPopType(T key, bool popNext)
    {
        pending.Remove(key);
        checkPopSwift |= popNext;
        return popNext && OpenNext();
    }

    /// <summary>Lets them come, and calls back once when none is left.</summary>
    public void StartCheckPopUI(Action? onAllDone)
    {
        checkPopSwift = true;
        WaitForAll(onAllDone);
    }

    /// <summary>Calls back once when none is left, which may be at once.</summary>
    public void WaitForAll(Action? onAllDone)
    {
        this.onAllDone = onAllDone;
        OpenNext();
    }

    /// <summary>Whether nothing waits.</summary>
    public bool CheckComPop()
    {
        foreach (var key in pending.Keys)
            CLog.Log($"有弹窗未弹出——[{key}]");
        return pending.Count == 0;
    }

    public void Dispose()
    {
        pending.Clear();
        (checkPopSwift, onAllDone) = (false, null);
    }

    bool OpenNext()
    {
        if (!checkPopSwift)
            return false;
        foreach (var (key, args) in pending)
        {
            open?.Invoke(key, args);
            return true;
        }
        var done = onAllDone;
        onAllDone = null;
        done?.Invoke();
        return false;
    }
}
