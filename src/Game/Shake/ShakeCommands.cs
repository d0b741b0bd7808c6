namespace Zoqa.Shake;

/// <summary>Lets developers try how much shaking a card costs, from the tree and at the board.</summary>
static class ShakeCommands
{
    [Command(CommandGroup.Daily, "Shaking: shakes for a card")]
    static void SetShakesForCard(int shakes = 1) => ShakeControl.I.zoqaShakeControlData.ShakeAddFood_dropRatio = Math.Max(1, shakes);

    [Command(CommandGroup.Daily, "Shaking: cards to deal for each that falls")]
    static void SetCardsForFallen(int cards = 1) => ShakeControl.I.zoqaShakeControlData.ShakeAddFood_addRatio = Math.Max(1, cards);

    [Command(CommandGroup.Daily, "Shaking at the board: shakes and seconds for a card")]
    static void ShakeAtBoard(int shakes = 3, float seconds = 1)
    {
        var rules = ShakeControl.I.zoqaShakeControlData;
        (rules.isOpen, rules.shakeAdsorbSwitch, rules.ShakeAdsorb_count, rules.ShakeAdsorb_time) = (true, true, Math.Max(1, shakes), Math.Max(0, seconds));
    }

    [Command(CommandGroup.Daily, "Shaking: the shortest stroke (percent of the screen)")]
    static void SetShortestStroke(float percent = 4) => ShakeSensor.Stroke = Math.Clamp(percent, 0.5f, 50) / 100;

    [Command(CommandGroup.Daily, "Shaking: the weakest push (percent of the earth's pull)")]
    static void SetWeakestPush(float percent = 50) => ShakeSensor.Push = Math.Clamp(percent, 5, 500) / 100;
}
