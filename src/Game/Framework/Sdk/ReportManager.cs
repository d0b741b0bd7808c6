namespace GameFrame;

/// <summary>Tells the operator how the game is played.</summary>
public static class ReportManager
{
    /// <summary>The player turned to another kind of play.</summary>
    public static void StartGameModel(MineGameModel model)
    {
        (AppSetting.mineGameModel, AppSetting.mineGameModelName) = (model, model.ToString());
        SdkBridge.Call("onEventOnlyOnce", "playpeople_" + AppSetting.MineGameName, AppSetting.mineGameModelName);
    }

    public static void ReportGamePlayTime(int seconds) =>
        SdkBridge.Call("onEventDuration", "playtime", AppSetting.MineGameName, seconds * 1000);
}
