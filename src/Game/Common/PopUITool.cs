namespace Zoqa.Common;

/// <summary>A queue of pop-ups, which open one after another. The smallest key opens first.</summary>
/// <param name="open">
/// Opens a pop-up. This is called again whenever another pop-up joins the queue, so it must not change one that is already open.
/// </param>
public sealed class PopUITool<T>(PopUITool<T>.PopUIDelegate? open = null) where T : struct, Enum
{
    readonly SortedDictionary<T, object[]> pending = [];
    Action? onAllDone;

    public delegate void PopUIDelegate(T key, object[] args);

    /// <summary>Whether pop-ups may open. Otherwise they wait in the queue.</summary>
    public bool checkPopSwift { get; set; }

    /// <summary>Adds a pop-up to the queue. If its key is already waiting, the earlier arguments are kept.</summary>
    public void AddStartUIPopType(T key, params object[] args)
    {
        CheckComPop();
        if (pending.TryAdd(key, args))
            OpenNext();
    }

    /// <summary>Removes a pop-up that was closed, or is no longer needed.</summary>
    /// <param name="popNext">Whether to open the next pop-up.</param>
    /// <returns>Whether another pop-up was opened.</returns>
    public bool RemoveStartUIPopType(T key, bool popNext)
    {
        pending.Remove(key);
        checkPopSwift |= popNext;
        return popNext && OpenNext();
    }

    /// <summary>Starts to open the pop-ups, and calls back once when the queue is empty.</summary>
    public void StartCheckPopUI(Action? onAllDone)
    {
        checkPopSwift = true;
        WaitForAll(onAllDone);
    }

    /// <summary>Calls back once when the queue is empty, which may be immediately.</summary>
    public void WaitForAll(Action? onAllDone)
    {
        this.onAllDone = onAllDone;
        OpenNext();
    }

    /// <summary>Whether the queue is empty.</summary>
    public bool CheckComPop()
    {
        foreach (var key in pending.Keys)
            CLog.Log($"有弹窗未弹出——[{key}]");
        return pending.Count == 0;
    }

    public void Dispose()
    {
        pending.Clear();
        checkPopSwift = false;
        onAllDone = null;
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
