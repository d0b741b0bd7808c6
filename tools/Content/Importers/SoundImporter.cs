/*
 * Turns each row of the sound table into one bundle with a single clip. Plan finds the recordings
 * and registers the names of the sound, and Row.Clip combines the settings of the row with the
 * bytes of the recordings when the bundle is made.
 */
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Importers;

/// <summary>Imports the sounds in sounds/sounds.json. The game loads each by a path such as "Audio/Once/click.ogg".</summary>
public sealed class SoundImporter : Importer
{
    const string Root = "sounds";
    const string Table = Root + "/sounds.json";

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        if (content.Find(Table) is not { } table || Json.Read<List<Row>>(table, problems) is not { } rows)
            yield break;
        foreach (var row in rows)
        {
            // Files that are not found drop out here, so a lower count than in the row reveals
            // that one is missing.
            var takes = row.Files.Select(file => content.Find($"{Root}/{file}")).OfType<ContentFile>().ToList();
            if (takes.Count < row.Files.Count)
                problems.Add(Table, table.LineOf($"\"id\": {row.Id},"), $"a recording of '{row.Name}' is missing");
            var name = $"{row.Kind}/{row.Name}";
            var path = AssetPath.Sound(name);
            // Other content can refer to a sound in three ways: for id 7, these are "7",
            // "Once/click" and "Audio/Once/click.ogg".
            foreach (var known in new[] { row.Id.ToString(), name, path })
                catalogue.Add(NameKind.Sound, known);
            // The table is an input too, because settings such as the volume are stored in the
            // clip.
            yield return new(path, [table, .. takes], _ => [("audio", row.Name, AudioClipReader.Write(row.Clip(takes)))]);
        }
    }

    sealed record Row(int Id, string Name, List<string> Files, SoundKind Kind, float Seconds, float Volume)
    {
        public bool InOrder { get; init; }
        public bool LowersMusic { get; init; }
        public string Meaning { get; init; } = "";
        public string Title { get; init; } = "";

        public AudioClip Clip(IEnumerable<ContentFile> takes) => new()
        {
            Name = Name,
            Id = Id,
            Kind = Kind,
            Seconds = Seconds,
            Volume = Volume,
            InOrder = InOrder,
            LowersMusic = LowersMusic,
            Takes = [.. takes.Select(take => take.Bytes)],
        };
    }
}
