namespace Zoqa.Content.Art;

/// <summary>Pictures that are composed instead of drawn one by one.</summary>
public abstract class PictureMaker
{
    /// <summary>Everything that the pictures depend on.</summary>
    public abstract IEnumerable<ContentFile> Inputs(ContentTree content);

    public abstract IEnumerable<Picture> Pictures(ContentTree content, Problems problems);

    /// <summary>A file of a kit; when it is missing the table that names it is to blame.</summary>
    protected static ContentFile? FindPart(ContentTree content, string path, ContentFile table, Problems problems)
    {
        var file = content.Find(path);
        if (file == null)
            problems.Add(table.Path, table.LineOf(Path.GetFileNameWithoutExtension(path)), $"there is no {path}");
        return file;
    }
}
