namespace Zoqa.Shake;

/// <summary>Lets developers try how many cards a shaken tree gives.</summary>
static class ShakeCommands
{
    [Command(CommandGroup.Daily, "Shaking: shakes for a card")]
    static void SetShakesForCard(int shakes = 1) => ShakeControl.I.zoqaShakeControlData.ShakeAddFood_dropRatio = Math.Max(1, shakes);

    [Command(CommandGroup.Daily, "Shaking: cards to deal for each that falls")]
    static void SetCardsForFallen(int cards = 1) => ShakeControl.I.zoqaShakeControlData.ShakeAddFood_addRatio = Math.Max(1, cards);
}
