using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Tells the player where to find the missing entries of the album.</summary>
public static class AlbumHint
{
    /// <summary>Shows a text in a speech bubble over an entry.</summary>
    /// <param name="above">Distance between the entry's origin and the bubble, in local units of the entry.</param>
    public static void ShowBubble(this Transform place, string hint, float above = 0) =>
        MsgDispatcher.SendMessage(GlobalEventType.ShowCharacterUnlockTip, hint, place.TransformPoint(new(0, above, 0)));

    public static string WhereToFind(MilkTeaConfig drink) => Tables.ModeOf(drink.id)?.WhereToFind(ConfigMgr.GetRealID(drink.id)) ?? "";
}
