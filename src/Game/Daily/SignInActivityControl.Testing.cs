namespace Zoqa.Daily;

// Commands for developers.
public sealed partial class SignInActivityControl
{
    [Command(CommandGroup.Daily, "Minutes in the game today")]
    static void AddOnlineMinutes(int minutes = 100)
    {
        I.manager.Save(ref I.today.onlineMins, Math.Max(0, I.today.onlineMins + minutes));
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
    }

    [Command(CommandGroup.Daily, "Today's pocket money and gifts once more")]
    static void RefreshDay()
    {
        I.today.isWelcomed = false;
        I.today.isGreeted = false;
        I.today.onlineState = 0;
        I.manager.Save();
        I.Greet();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
    }

    [Command(CommandGroup.Daily, "Days on which the player has come")]
    internal static void SetDays_GM(int days = 7)
    {
        I.manager.Save(ref I.Data.SignInDayNum, Math.Max(1, days));
        MsgDispatcher.SendMessage(GlobalEventType.RefreshSignInUI);
    }
}
