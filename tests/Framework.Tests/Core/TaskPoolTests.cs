/*
 * Checks how TaskPool hands tasks to agents: by priority, past a task that must wait, and with
 * idle agents dropped after a while. Worker notes each task it starts and finishes it at its first
 * update, so the list of ids shows the order of the queue.
 */
namespace Zoqa.Framework.Tests.Core;

public sealed class TaskPoolTests
{
    readonly TaskPool<Job> pool = new();
    readonly List<int> started = [];

    [Fact]
    public void Tasks_start_by_priority_and_then_in_order()
    {
        pool.AddAgent(new Worker(started));
        foreach (var (id, priority) in ((int, int)[])[(1, 0), (2, 0), (3, 5), (4, 0)])
            pool.AddTask(new Job(id, priority));
        // Raised to 5, task 4 moves behind task 3, which already had that priority, and ahead of 1
        // and 2. With one worker the starts are 3, 4, 1, 2.
        pool.ChangeTaskPriority(4, 5);

        for (var frame = 0; frame < 9; frame++)
            pool.Update(1, 1);

        Assert.Equal([3, 4, 1, 2], started);
        Assert.Equal((0, 1), (pool.WaitingTaskCount, pool.FreeAgentCount));
    }

    [Fact]
    public void A_task_that_has_to_wait_does_not_block_others()
    {
        pool.AddAgent(new Worker(started) { Refuses = 1 });
        pool.AddTask(new Job(1, 0));
        pool.AddTask(new Job(2, 0));

        // The worker declines task 1 and takes task 2 in the same update; task 1 stays queued and
        // is listed after the running one.
        pool.Update(1, 1);

        Assert.Equal([2], started);
        Assert.Equal([new(2, 0, GameFrame.TaskStatus.Doing, ""), new(1, 0, GameFrame.TaskStatus.Todo, "")], pool.GetAllTaskInfos());
    }

    [Fact]
    public void Removing_a_task_frees_its_agent()
    {
        pool.AddAgent(new Worker(started));
        var job = new Job(1, 0);
        pool.AddTask(job);
        pool.Update(299, 299);

        Assert.True(pool.RemoveTask(1));
        Assert.False(pool.HaveDownTask(1));
        Assert.True(job.Cleared);

        // Idle time counts from the removal: the 299 before it do not matter, and the agent is
        // still there after another 299. One more makes 300, and it is dropped.
        pool.Update(299, 299);
        Assert.Equal(1, pool.TotalAgentCount);
        pool.Update(1, 1);
        Assert.Equal(0, pool.TotalAgentCount);
    }

    sealed class Job : TaskBase
    {
        public Job(int id, int priority) => (SerialId, Priority) = (id, priority);

        public bool Cleared { get; private set; }

        public override void Clear() => Cleared = true;
    }

    sealed class Worker(List<int> started) : ITaskAgent<Job>
    {
        /// <summary>
        /// The default 0 refuses nothing, since the ids start at 1.
        /// </summary>
        public int Refuses { get; init; }

        public float FreeWaitTimes { get; set; }

        public Job? Task { get; private set; }

        public void Initialize() { }

        public StartTaskStatus Start(Job task)
        {
            if (task.SerialId == Refuses)
                return StartTaskStatus.HasToWait;
            Task = task;
            started.Add(task.SerialId);
            return StartTaskStatus.CanResume;
        }

        public void Update(float elapsed, float realElapsed) => Task!.Done = true;

        public void Reset() => Task = null;

        public void Shutdown() { }
    }
}
