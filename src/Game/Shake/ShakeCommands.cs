/*
 * Overwrites the shake rules held by ShakeControl and the static thresholds of ShakeSensor, which
 * the tree and the board share; entering the game reads the rules again, but leaves the thresholds
 * alone.
 */
namespace Zoqa.Shake;

/// <summary>Developer commands that set how much the player has to shake for a card, from the tree and on the board.</summary>
static class ShakeCommands
{
    [Command(CommandGroup.Daily, "Shaking: shakes for a card")]
    static void SetShakesForCard(int shakes = 1) => ShakeControl.I.zoqaShakeControlData.ShakeAddFood_dropRatio = Math.Max(1, shakes);

    [Command(CommandGroup.Daily, "Shaking: cards to deal for each that falls")]
    static void SetCardsForFallen(int cards = 1) => ShakeControl.I.zoqaShakeControlData.ShakeAddFood_addRatio = Math.Max(1, cards);

    /// <summary>
    /// The first shake starts the time window, and the count is checked when it ends. With 0
    /// seconds it ends in the same frame, so only a count of 1 can succeed.
    /// </summary>
    [Command(CommandGroup.Daily, "Shaking at the board: shakes and seconds for a card")]
    static void ShakeAtBoard(int shakes = 3, float seconds = 1)
    {
        var rules = ShakeControl.I.zoqaShakeControlData;
        rules.isOpen = true;
        rules.shakeAdsorbSwitch = true;
        rules.ShakeAdsorb_count = Math.Max(1, shakes);
        rules.ShakeAdsorb_time = Math.Max(0, seconds);
    }

    [Command(CommandGroup.Daily, "Shaking: the shortest stroke (percent of the screen)")]
    static void SetShortestStroke(float percent = 4) => ShakeSensor.MinStroke = Math.Clamp(percent, 0.5f, 50) / 100;

    /// <summary>
    /// At 50, a push is a measured acceleration of at most 0.5 or at least 1.5 times gravity.
    /// </summary>
    [Command(CommandGroup.Daily, "Shaking: the weakest push (percent of the earth's pull)")]
    static void SetWeakestPush(float percent = 50) => ShakeSensor.MinPush = Math.Clamp(percent, 5, 500) / 100;
}
