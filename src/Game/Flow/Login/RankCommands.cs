/*
 * Fills both rankings with one invented player per row of the stack table, so that a developer
 * sees more than their own entry. The requests are not awaited: the command returns before the
 * server has answered.
 */
using Zoqa.MainMenu;

namespace Zoqa.Flow;

/// <summary>Company for a developer who is alone with his server.</summary>
static class RankCommands
{
    /// <summary>No real player has such a number.</summary>
    const int FirstUid = 1_000_000;

    const int HighestGrade = 60;

    [Command(CommandGroup.Start, "Invented players for the rankings")]
    static string? InventPlayers()
    {
        // The overload of SendRankData that takes a uid does not check the login itself.
        if (!LoginControl.I.isLoginSuc)
            return ToolText.Say("Only with a server");
        foreach (var neighbour in ConfigMgr.Instance.dicStackRank.Values)
        {
            // The neighbour with ID 7 gets the uid "1000007".
            var (name, uid) = (LangModule.IsChinese ? neighbour.nameCN : neighbour.nameForeign, $"{FirstUid + neighbour.ID}");
            _ = Ranking.SendRankData(StackRank.ListName, neighbour.record, name, neighbour.avatarId, uid);
            _ = Ranking.SendRankData(WxFriendRankUI.ListName, RandomHelper.Random(1, HighestGrade), name, neighbour.avatarId, uid);
        }
        return null;
    }
}
