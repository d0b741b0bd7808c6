using System.Numerics;
using GameFrame;
using Zoqa.Common;
using Zoqa.Engine;
using Zoqa.Fairs;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.MainMenu;

namespace Zoqa.Play.People;

/// <summary>Goes to a fair, hears its story and plays it from stop to stop, all through taps.</summary>
/// <param name="isHasty">Takes no time to look.</param>
public sealed class FairVisitor(Player player, bool isHasty = false)
{
    const float PatienceInSeconds = 60;

    /// <summary>Where a tap only goes on.</summary>
    static readonly Vector2 beside = new(540, 1880);

    static CityEventControl Fairs => CityEventControl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Plays all stops. Null, or what went wrong.</summary>
    /// <param name="number">Counted from 1, in the order in which the fairs come.</param>
    public string? PlayFair(int number)
    {
        if (Fairs.Fairs[number - 1].IsPassed)
            return "this fair was played before";
        while (!Fairs.Fairs[number - 1].IsPassed)
            if ((Begin(number) ?? GuestOf(number).PlayLevel()) is { } failure)
                return failure;
        return GoBack() ?? Listen();
    }

    /// <summary>Plays for some seconds, or until the stop is passed.</summary>
    /// <inheritdoc cref="PlayFair"/>
    public string? Play(int number, float seconds) => Begin(number) ?? GuestOf(number).Play(seconds);

    /// <summary>Comes to the map of a fair, and stays there.</summary>
    /// <inheritdoc cref="PlayFair"/>
    public string? GoThere(int number)
    {
        if (Screens.GetUI<CityEventLevelUI>() != null && Fairs.Current == Fairs.Fairs[number - 1])
            return null;
        if (!Fairs.Fairs[number - 1].IsOpen)
            Fairs.Unlock_GM();
        if (Screens.GetUI<StartUI>() == null)
            StartUICtrl.I.Show(StartOpenReason.LevelBack);
        return player.Live(2) ?? player.Visit() ?? player.Wait("FuncEntryCityEventItem", PatienceInSeconds) ?? player.Tap("FuncEntryCityEventItem")
            ?? player.Wait("actionBtn", PatienceInSeconds) ?? player.Live(1) ?? Choose(number) ?? player.Wait("StartBtn", PatienceInSeconds);
    }

    FestivalGuest GuestOf(int number) => new(player, Fairs.Fairs[number - 1].Level, "StartBtn", isHasty);

    /// <summary>Opens the shop there.</summary>
    string? Begin(int number) => IsPlaying(number) ? null
        : GoThere(number) ?? Listen() ?? player.Tap("StartBtn") ?? Until(() => IsPlaying(number) && Screens.GetUI<TransitionUI>() == null);

    /// <summary>By the settings.</summary>
    string? GoBack() => player.Live(1) ?? player.Tap("setBtn") ?? player.Live(1) ?? player.Tap("backToMain") ?? player.Wait("StartBtn", PatienceInSeconds);

    static bool IsPlaying(int number) => LevelModelChangeCtrl.I.Current == Fairs.Fairs[number - 1].Level;

    /// <summary>Until the map is free: takes gifts and hears the story.</summary>
    string? Listen()
    {
        for (var (since, end) = (Time.RealNow, Time.RealNow + PatienceInSeconds * 2); Time.RealNow < since + 1; player.Live(0.1f))
        {
            if (Time.RealNow > end)
                return "the map is never free";
            if (ItemhControl.IsShowing)
                player.TapAt(beside);
            else if (Screens.GetUI<CityEventChatUI>() != null)
                player.Tap("imgMask");
            else if (Screens.GetUI<CityEventLevelUI>() is { isInstance: true })
                continue;
            since = Time.RealNow;
        }
        return null;
    }

    /// <summary>Scrolls to the ticket, whose place in the list is its number, and takes it.</summary>
    string? Choose(int number)
    {
        for (var above = 3; above <= number; above++)
            player.Drag(new(400, 1400), new(400, 970), 0.5f);
        player.Live(1);
        return player.Tap(GameObject.Find("cards")!.Transform.GetChild(number).GameObject.FindDeep("actionBtn")!);
    }

    string? Until(Func<bool> isSo)
    {
        for (var end = Time.RealNow + PatienceInSeconds; !isSo(); player.Live(0.1f))
            if (Time.RealNow > end)
                return "it does not go on";
            else if (Screens.GetUI<CityEventChatUI>() != null)
                player.Tap("imgMask");
        return null;
    }
}
