/*
 * Adds progress to a badge by command, rejecting numbers that AchieveTaskEnum does not define.
 */
namespace Zoqa.Achievements;

static class AchieveCommands
{
    [Command(CommandGroup.Goods, "Progress of an achievement (task, amount)")]
    static string? AddTaskProgress(int task = 100, long amount = 1)
    {
        if (!Enum.IsDefined((AchieveTaskEnum)task))
            return ToolText.Translate("There is no task {0}", task);
        // Without a loaded badge of this kind, this changes nothing, and the command still returns
        // null.
        AchieveControl.I.AddTaskProgress((AchieveTaskEnum)task, amount);
        return null;
    }
}
