namespace Zoqa.Album;

/// <summary>A guest in the album.</summary>
public sealed record AlbumGuest(CharacterImgConfig Row, bool IsKnown)
{
    /// <summary>Whether the guest is special. Special guests pay or order in their own way.</summary>
    public bool IsFamous => LevelControl.I.CheckCharacterIsSp(Row.id);

    /// <summary>Whether the guest comes through an event or an invitation, not with a city.</summary>
    public bool IsVisitor => Row.unlockLevel < 1;

    public static List<AlbumGuest> All() => [.. GuestBook.All().Select(static row => new AlbumGuest(row, GuestBook.IsKnown(row.id)))];
}
