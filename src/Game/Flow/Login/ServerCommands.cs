/*
 * Offers commands that ask the server about players, shops and rankings, or change what a login
 * does. Those that need a login pass their work to WithServer, which refuses without one. The text
 * that a command returns is only such an immediate refusal; answers of the server arrive later and
 * appear as toasts.
 */
namespace Zoqa.Flow;

/// <summary>Developer commands that use the server.</summary>
static class ServerCommands
{
    /// <summary>Invented players get this number plus their id. No real player has such a number.</summary>
    const int FirstUid = 1_000_000;

    const int HighestGrade = 60;

    static LoginTransmitter Server => HttpManager.LoginTransmitter;

    [Command(CommandGroup.Server, "Add invented players to the rankings")]
    static string? InventPlayers() => WithServer(static () =>
    {
        foreach (var neighbour in Tables.dicStackRank.Values)
        {
            var name = LangModule.IsChinese ? neighbour.nameCN : neighbour.nameForeign;
            var uid = $"{FirstUid + neighbour.ID}";
            // This overload takes the uid of the invented player, while the public one would send
            // the developer's own.
            _ = Ranking.SendRankData(StackRank.ListName, neighbour.record, name, neighbour.avatarId, uid);
            _ = Ranking.SendRankData(WxFriendRankUI.ListName, RandomHelper.Random(1, HighestGrade), name, neighbour.avatarId, uid);
        }
    });

    [Command(CommandGroup.Server, "Show a player's shop (number of the player, 0 for me)", ShowsGame = true)]
    static string? Visit(long player = 0) => WithServer(async () =>
    {
        // Player 0 stands for the developer's own uid, while 25 asks for the shop of player 25.
        var uid = player == 0 ? LoginControl.I.Uid : player;
        // Asks for the records under the same keys that the game itself keeps in sync.
        var answer = await Server.GetOtherPlayerData(uid, DataManagerPool.Instance.GetSynced().Keys);
        ShowToast(answer.IsOk ? GameDataVersionMgr.Describe(answer.Data.data) : ToolText.Translate("There is no player {0}", player));
    });

    [Command(CommandGroup.Server, "Store a text with my records", ShowsGame = true)]
    static string? LeaveText(string text = "Hello") =>
        WithServer(async () => ShowToast((await Server.UploadUserExt(text)).IsOk ? text : ToolText.Translate("Refused")));

    /// <summary>
    /// LoginControl gets a function that agrees at once, without a question to the player. With
    /// false it gets null, which removes the function again.
    /// </summary>
    [Command(CommandGroup.Server, "A guest's shop replaces that of the account (true or false)")]
    static void ReplaceShops(bool isOn = true) => LoginControl.AllowOldPlayerBindTourist = isOn ? static () => Task.FromResult(true) : null;

    [Command(CommandGroup.Server, "Number of shops that my account has taken over", ShowsGame = true)]
    static string? TakenOver() => WithServer(async () =>
    {
        var answer = await Server.GetUserAttachment();
        ShowToast(answer.IsOk ? ToolText.Translate("{0} shops", answer.Data.list.Count) : ToolText.Translate("Refused"));
    });

    /// <summary>
    /// Does not go through WithServer, because it depends on the online parameter "chat" and not on
    /// the login.
    /// </summary>
    [Command(CommandGroup.Server, "Ask the chat service", ShowsGame = true)]
    static string? AskChat(string question = "Hello")
    {
        if (AppInfoManager.GetOnlineConfigParams("chat") == "")
            return ToolText.Translate("The parameter 'chat' names no service");
        AIMgr.Instance.CreateAIChat().Ask(question, ShowToast);
        return null;
    }

    /// <summary>
    /// Runs the work only after a login. An async lambda passed as Action becomes async void: this
    /// method returns null at its first real wait, and nobody can await the rest or catch its
    /// exceptions.
    /// </summary>
    static string? WithServer(Action ask)
    {
        if (!LoginControl.I.isLoginSuc)
            return ToolText.Translate("Only with a server");
        ask();
        return null;
    }

    static void ShowToast(string text) => SDKToolManager.ShowToast(text);
}
