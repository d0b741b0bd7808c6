/*
 * Changes the saved state of SignInActivityControl directly for tests, then sends the message that
 * makes open screens redraw.
 */
namespace Zoqa.Daily;

// Developer commands.
public sealed partial class SignInActivityControl
{
    [Command(CommandGroup.Daily, "Add minutes of play today")]
    static void AddOnlineMinutes(int minutes = 100)
    {
        // Negative input takes minutes away, but not below zero: 30 with -50 gives 0.
        I.manager.Save(ref I.today.onlineMins, Math.Max(0, I.today.onlineMins + minutes));
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
    }

    [Command(CommandGroup.Daily, "Reset today's pocket money and gifts")]
    static void RefreshDay()
    {
        I.today.isWelcomed = false;
        I.today.isGreeted = false;
        // Clears the claimed bits but keeps onlineMins, so gifts whose time is reached can be
        // claimed again immediately.
        I.today.onlineState = 0;
        I.manager.Save();
        I.QueueGreetings();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
    }

    [Command(CommandGroup.Daily, "Set the number of days played")]
    internal static void SetDays_GM(int days = 7)
    {
        I.manager.Save(ref I.Data.SignInDayNum, Math.Max(1, days));
        MsgDispatcher.SendMessage(GlobalEventType.RefreshSignInUI);
    }
}
