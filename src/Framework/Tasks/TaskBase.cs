namespace GameFrame;

/// <summary>A task that waits in a <see cref="TaskPool{T}"/> for a free agent.</summary>
public abstract class TaskBase
{
    public int SerialId { get; protected set; }

    /// <summary>Tasks with a higher priority start earlier.</summary>
    public int Priority { get; set; }

    /// <summary>Whether the task is finished. Set by the agent.</summary>
    public bool Done { get; set; }

    public virtual string Description => "";

    /// <summary>Called when the task has ended or is removed from the pool.</summary>
    public virtual void Clear() { }
}

public enum TaskStatus { Todo, Doing, Done }

public readonly record struct TaskInfo(int SerialId, int Priority, TaskStatus Status, string Description);
