namespace Zoqa.Content.Art;

/// <summary>Creates pictures by combining parts from several drawings.</summary>
public abstract class PictureMaker
{
    /// <summary>All files that the pictures depend on.</summary>
    public abstract IEnumerable<ContentFile> Inputs(ContentTree content);

    public abstract IEnumerable<Picture> Pictures(ContentTree content, Problems problems);

    /// <summary>Finds a file of a kit. If it is missing, the error is reported for the table that names it.</summary>
    /// <param name="name">Name of the part in the table; null if the table does not contain it.</param>
    protected static ContentFile? FindPart(ContentTree content, string path, ContentFile table, Problems problems, string? name = null)
    {
        var file = content.Find(path);
        if (file == null)
            problems.Add(table.Path, name == null ? 0 : table.LineOf($"\"{name}\""), $"there is no {path}");
        return file;
    }
}
