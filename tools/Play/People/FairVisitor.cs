using System.Numerics;
using GameFrame;
using Zoqa.Common;
using Zoqa.Engine;
using Zoqa.Fairs;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.MainMenu;

namespace Zoqa.Play.People;

/// <summary>Goes to a city fair, listens to its story, and plays its stops one after the other, all through taps.</summary>
/// <param name="isHasty">Whether to play without the pauses of a human player.</param>
public sealed class FairVisitor(Player player, bool isHasty = false)
{
    const float TimeoutSeconds = 60;

    /// <summary>A point at the edge of the screen, where a tap only closes or continues what is shown.</summary>
    static readonly Vector2 beside = new(540, 1880);

    static CityEventControl Fairs => CityEventControl.I;

    /// <summary>Plays all stops of a fair.</summary>
    /// <param name="number">The number of the fair, from 1, in the order in which they open.</param>
    /// <returns>Null, or what went wrong.</returns>
    public string? PlayFair(int number)
    {
        if (Fairs.Fairs[number - 1].IsPassed)
            return "this fair was played before";
        while (!Fairs.Fairs[number - 1].IsPassed)
            if ((OpenStop(number) ?? GuestOf(number).PlayLevel()) is { } failure)
                return failure;
        return LeaveStop() ?? ListenToStory();
    }

    /// <summary>Plays for some seconds, or until the stop is passed.</summary>
    /// <inheritdoc cref="PlayFair"/>
    public string? Play(int number, float seconds) => OpenStop(number) ?? GuestOf(number).Play(seconds);

    /// <summary>Opens the map of a fair, and stays there.</summary>
    /// <inheritdoc cref="PlayFair"/>
    public string? OpenMap(int number)
    {
        if (Screens.GetUI<CityEventLevelUI>() != null && Fairs.Current == Fairs.Fairs[number - 1])
            return null;
        if (!Fairs.Fairs[number - 1].IsOpen)
            Fairs.Unlock_GM();
        if (Screens.GetUI<StartUI>() == null)
            Home.Show(StartOpenReason.LevelBack);
        return player.RunFor(2) ?? player.GoToStartScreen()
            ?? player.Wait("FuncEntryCityEventItem", TimeoutSeconds) ?? player.Tap("FuncEntryCityEventItem")
            ?? player.Wait("actionBtn", TimeoutSeconds) ?? player.RunFor(1) ?? TapTicket(number) ?? player.Wait("StartBtn", TimeoutSeconds);
    }

    FestivalGuest GuestOf(int number) => new(player, Fairs.Fairs[number - 1].Level, "StartBtn", isHasty);

    /// <summary>Opens the next stop of a fair, unless the player is already there.</summary>
    string? OpenStop(int number) => IsPlaying(number) ? null
        : OpenMap(number) ?? ListenToStory() ?? player.Tap("StartBtn") ?? WaitUntil(() => IsPlaying(number) && Screens.GetUI<TransitionUI>() == null);

    /// <summary>Leaves the stop with the button in the settings, which leads back to the map of the fair.</summary>
    string? LeaveStop() =>
        player.RunFor(1) ?? player.Tap("setBtn") ?? player.RunFor(1) ?? player.Tap("backToMain") ?? player.Wait("StartBtn", TimeoutSeconds);

    static bool IsPlaying(int number) => LevelModelChangeCtrl.I.Current == Fairs.Fairs[number - 1].Level;

    /// <summary>Accepts presents and listens to the story, until nothing covers the map any more.</summary>
    string? ListenToStory()
    {
        for (double since = Time.RealNow, end = since + TimeoutSeconds * 2; Time.RealNow < since + 1; player.RunFor(0.1f))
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

    /// <summary>Scrolls to the ticket of a fair, and taps it. Its position in the list is the fair's number.</summary>
    string? TapTicket(int number)
    {
        for (var above = 3; above <= number; above++)
            player.Drag(new(400, 1400), new(400, 970), 0.5f);
        player.RunFor(1);
        return player.Tap(GameObject.Find("cards")!.Transform.GetChild(number).GameObject.FindDeep("actionBtn")!);
    }

    string? WaitUntil(Func<bool> condition)
    {
        for (var end = Time.RealNow + TimeoutSeconds; !condition(); player.RunFor(0.1f))
            if (Time.RealNow > end)
                return "the stop does not open";
            else if (Screens.GetUI<CityEventChatUI>() != null)
                player.Tap("imgMask");
        return null;
    }
}
