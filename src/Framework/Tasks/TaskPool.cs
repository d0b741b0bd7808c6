/*
 * Moves agents between a free and a working list, and keeps tasks without an agent in a third list
 * sorted by descending priority. Update drives everything: it ends finished tasks, hands waiting
 * tasks to the agents this frees, then drops agents idle for too long. An agent reports the end of
 * its task through the task's Done flag, which the pool reads at the next Update. While Paused is
 * set, Update does nothing, so idle time doesn't grow either.
 */
namespace GameFrame;

/// <summary>Assigns waiting tasks to free agents, highest priority first. Removes agents after five idle minutes.</summary>
public sealed class TaskPool<T> where T : TaskBase
{
    const float MaxIdleSeconds = 300;

    readonly List<ITaskAgent<T>> freeAgents = [], workingAgents = [];
    readonly List<T> waitingTasks = [];

    public bool Paused { get; set; }

    /// <summary>Number of agents that the owner may add. The pool itself does not enforce it.</summary>
    public int Capacity { get; set; } = 20;

    public int FreeAgentCount => freeAgents.Count;

    public int WorkingAgentCount => workingAgents.Count;

    public int TotalAgentCount => freeAgents.Count + workingAgents.Count;

    public int WaitingTaskCount => waitingTasks.Count;

    public void AddAgent(ITaskAgent<T> agent)
    {
        if (agent == null)
            throw new GameFrameException("Task agent is invalid.");
        agent.Initialize();
        freeAgents.Add(agent);
    }

    /// <summary>
    /// Inserts behind the last task of equal or higher priority, so equal priorities start in order
    /// of arrival. With priorities 5, 3, 1 waiting, a new 3 goes to index 2; if no task ranks as
    /// high, FindLastIndex gives -1 and the task goes to index 0.
    /// </summary>
    public void AddTask(T task) =>
        waitingTasks.Insert(waitingTasks.FindLastIndex(waiting => waiting.Priority >= task.Priority) + 1, task);

    public bool HaveDownTask(int serialId) =>
        workingAgents.Exists(agent => agent.Task?.SerialId == serialId) || waitingTasks.Exists(task => task.SerialId == serialId);

    public bool RemoveTask(int serialId)
    {
        if (waitingTasks.Find(task => task.SerialId == serialId) is { } waiting)
        {
            waitingTasks.Remove(waiting);
            waiting.Clear();
            return true;
        }
        if (workingAgents.Find(agent => agent.Task?.SerialId == serialId) is not { } working)
            return false;
        Finish(working);
        return true;
    }

    public void RemoveAllTasks()
    {
        foreach (var task in waitingTasks)
            task.Clear();
        waitingTasks.Clear();
        while (workingAgents.Count > 0)
            Finish(workingAgents[0]);
    }

    /// <summary>
    /// Affects waiting tasks only. The task is taken out before its priority changes, because
    /// AddTask relies on a sorted list; it lands behind others of the same priority.
    /// </summary>
    public void ChangeTaskPriority(int serialId, int priority)
    {
        if (waitingTasks.Find(task => task.SerialId == serialId) is not { } task || task.Priority == priority)
            return;
        waitingTasks.Remove(task);
        task.Priority = priority;
        AddTask(task);
    }

    public TaskInfo[] GetAllTaskInfos() =>
    [
        .. workingAgents.Select(static agent => Info(agent.Task!, agent.Task!.Done ? TaskStatus.Done : TaskStatus.Doing)),
        .. waitingTasks.Select(static task => Info(task, TaskStatus.Todo)),
    ];

    public void Update(float elapsed, float realElapsed)
    {
        if (Paused)
            return;
        UpdateWorkingAgents(elapsed, realElapsed);
        StartWaitingTasks();
        RemoveIdleAgents(elapsed);
    }

    public void Shutdown()
    {
        // Moves working agents to the free list, so that the loop below reaches them too.
        RemoveAllTasks();
        foreach (var agent in freeAgents)
            agent.Shutdown();
        freeAgents.Clear();
    }

    void UpdateWorkingAgents(float elapsed, float realElapsed)
    {
        // The index advances only past agents that stay, since Finish removes the entry and the
        // next one slides into its place.
        for (var i = 0; i < workingAgents.Count;)
            if (workingAgents[i] is { Task.Done: false } agent)
            {
                agent.Update(elapsed, realElapsed);
                i++;
            }
            else
                Finish(workingAgents[i]);
    }

    void StartWaitingTasks()
    {
        // A started or failed task leaves the list, so the index moves only past one that has to
        // wait. That attempt also puts its agent at the end of the free list, so the next task
        // tries another agent if there is one.
        for (var i = 0; i < waitingTasks.Count && freeAgents.Count > 0;)
            if (Start(freeAgents[0], waitingTasks[i]) == StartTaskStatus.HasToWait)
                i++;
    }

    void RemoveIdleAgents(float elapsed)
    {
        // Runs backwards so that RemoveAt doesn't shift entries still to be visited.
        for (var i = freeAgents.Count - 1; i >= 0; i--)
        {
            freeAgents[i].FreeWaitTimes += elapsed;
            if (freeAgents[i].FreeWaitTimes < MaxIdleSeconds)
                continue;
            freeAgents[i].Shutdown();
            freeAgents.RemoveAt(i);
        }
    }

    /// <summary>Gives a task to an agent. If the task cannot start yet, it stays in the list.</summary>
    StartTaskStatus Start(ITaskAgent<T> agent, T task)
    {
        freeAgents.Remove(agent);
        workingAgents.Add(agent);
        var status = agent.Start(task);
        if (status != StartTaskStatus.HasToWait)
            waitingTasks.Remove(task);
        if (status != StartTaskStatus.CanResume)
            Free(agent);
        if (status is StartTaskStatus.Done or StartTaskStatus.UnknownError)
            task.Clear();
        return status;
    }

    void Finish(ITaskAgent<T> agent)
    {
        // Read before Free, whose Reset takes the task away from the agent.
        var task = agent.Task;
        Free(agent);
        task?.Clear();
    }

    void Free(ITaskAgent<T> agent)
    {
        agent.Reset();
        agent.FreeWaitTimes = 0;
        workingAgents.Remove(agent);
        freeAgents.Add(agent);
    }

    static TaskInfo Info(T task, TaskStatus status) => new(task.SerialId, task.Priority, status, task.Description);
}
