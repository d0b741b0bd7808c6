namespace GameFrame;

/// <summary>A piece of work that waits in a <see cref="TaskPool{T}"/> for a free agent.</summary>
public abstract class TaskBase
{
    public int SerialId { get; protected set; }

    /// <summary>Higher ones start earlier.</summary>
    public int Priority { get; set; }

    /// <summary>Set by the agent when the work is over.</summary>
    public bool Done { get; set; }

    public virtual string Description => "";

    /// <summary>Called when the pool is through with the task, or dropped it.</summary>
    public virtual void Clear() { }
}

public enum TaskStatus { Todo, Doing, Done }

public readonly record struct TaskInfo(int SerialId, int Priority, TaskStatus Status, string Description);
