/*
 * Plans one bundle for each atlas name, taken from the folders in "art" and the keys of makers.
 * Plan registers the sprite names and borrowed references at once, while the pictures go to
 * AtlasMaker only when the plan's function runs. Borrowed sprites come from other drawings in
 * "art"; they are passed on as pairs of name and path, and their atlases become needs of the
 * bundle.
 */
using System.IO.Enumeration;
using Zoqa.Content.Art;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Importers;

/// <summary>Builds an atlas from each folder in "art". Each drawing becomes a sprite.</summary>
public sealed class AtlasImporter : Importer
{
    const string Root = "art";

    /// <summary>Classes that add pictures to the atlas of this name.</summary>
    static readonly Dictionary<string, PictureMaker> makers = new() { ["Character"] = new CustomerKit(), ["formulationIcon"] = new CardKit() };

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        // The union also plans an atlas that has a maker but no folder, and plans it once if it
        // has both.
        foreach (var atlas in content.Folders(Root).Union(makers.Keys))
        {
            var folder = $"{Root}/{atlas}";
            var table = content.Find($"{folder}/{PictureTable.FileName}");
            var looks = PictureTable.Read(table, problems);
            var borrowed = Borrowed(content, looks);
            // The pictures are listed here only for their names; the function below lists them
            // again and reports to the Problems it is given.
            foreach (var picture in Pictures(problems))
                catalogue.Add(NameKind.Sprite, $"{atlas}/{picture.Name}");
            foreach (var (name, reference) in borrowed)
            {
                catalogue.Add(NameKind.Sprite, $"{atlas}/{name}");
                catalogue.Refer(NameKind.Sprite, reference, table!, table!.LineOf(reference));
            }

            var path = AssetPath.Atlas(atlas);
            var inputs = content.Below(folder).Concat(makers.GetValueOrDefault(atlas)?.Inputs(content) ?? []);
            yield return new(path, [.. inputs], problems => AtlasMaker.Make(atlas, Pictures(problems), borrowed, problems))
            {
                // The drawings behind borrowed sprites are not among the inputs, so the pairs are
                // written out here, such as "coin=Shop/coin".
                Recipe = string.Join(' ', borrowed.Select(static sprite => $"{sprite.Key}={sprite.Value}")),
                Needs = [.. borrowed.Values.Select(AssetPath.OfSprite).Distinct()],
            };

            IEnumerable<Picture> Pictures(Problems problems) =>
                content.Below(folder, ".svg").Select(file => Picture.Of(file, looks.LookOf(file.Name)))
                    .Concat(makers.GetValueOrDefault(atlas)?.Pictures(content, problems) ?? []);
        }
    }

    static SortedDictionary<string, string> Borrowed(ContentTree content, PictureTable table)
    {
        // Names given explicitly go in first and TryAdd keeps them, so a pattern never replaces
        // one, and an earlier match wins over a later one.
        var borrowed = new SortedDictionary<string, string>(table.Names, StringComparer.Ordinal);
        foreach (var pattern in table.Borrow)
            foreach (var file in content.Below(Root, ".svg"))
            {
                var name = file.PathIn(Root);
                if (FileSystemName.MatchesSimpleExpression(pattern, name))
                    borrowed.TryAdd(file.Name, name);
            }
        return borrowed;
    }
}
