namespace Zoqa.Album;

/// <summary>A guest in the album.</summary>
public sealed record AlbumGuest(CharacterImgConfig Row, bool IsKnown)
{
    /// <summary>Special guests pay or order in their own way.</summary>
    public bool IsFamous => LevelControl.I.CheckCharacterIsSp(Row.id);

    /// <summary>Comes by an event, or by invitation, and not by the road.</summary>
    public bool IsVisitor => Row.unlockLevel < 1;

    public static List<AlbumGuest> All() => [.. GuestBook.All().Select(static row => new AlbumGuest(row, GuestBook.IsKnown(row.id)))];
}
