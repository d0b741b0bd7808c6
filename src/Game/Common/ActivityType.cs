namespace Zoqa.Common;

/// <summary>The part of the game that a report is about.</summary>
public enum ActivityType
{
    Main,
    WeekChallLimit,
    DayCoinActivity,
    StickerStore,
    shakeingredients = 5,
    shakemagnet,
    cityevent,
    midAutumn,
    stack,
    christmas,
}
