using System.Numerics;
using GameFrame;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Play;

/// <summary>Shows templates by themselves, with no code of the game behind them: on a canvas over the game, those of the world in its place.</summary>
sealed class Exhibit
{
    const string Extension = ".xml";

    readonly List<GameObject> shown = [], hidden = [];
    readonly HashSet<string> reading = [];

    static Transform Wall => GameFrameEntry.GetModule<UIModule>()._GetUINode(nameof(EUINode.UIMessage));

    /// <summary>Null, or why nothing is shown. Mistakes in a draft are logged, and the rest of it is seen.</summary>
    /// <param name="name">One of the game's, such as "ui/mainmenu/tipui", or a file elsewhere, with or without its extension.</param>
    public string? Open(string name)
    {
        if (Find(name) is not { } template)
            return $"there is no template '{name}'";
        var made = template.Instantiate(active: false);
        if (made.Transform is RectTransform rect)
            rect.SetParent(Wall, keepWorldPlace: false);
        else
            HideGame();
        made.SetActive(true);
        shown.Add(made);
        return null;
    }

    /// <summary>Back to the game.</summary>
    public void Close()
    {
        shown.ForEach(static made => made.Destroy());
        hidden.ForEach(static part => part.SetActive(true));
        // The canvas follows the front-most camera, and takes its own one along.
        Wall.GameObject.GetComponentInParent<Canvas>()!.Root.Transform.Position = Vector3.Zero;
        shown.Clear();
        hidden.Clear();
    }

    /// <summary>The scene and the screens; what goes on behind them stays awake.</summary>
    void HideGame()
    {
        var screens = Enumerable.Range(0, Wall.Parent!.ChildCount).Select(i => Wall.Parent.GetChild(i).GameObject);
        foreach (var part in World.Current.Roots.Where(static root => !root.Persistent).Concat(screens).Except(shown).ToList())
            if (part.ActiveSelf && part != Wall.GameObject)
            {
                part.SetActive(false);
                hidden.Add(part);
            }
    }

    Template? Find(string name)
    {
        var file = name.EndsWith(Extension, StringComparison.OrdinalIgnoreCase) ? name : name + Extension;
        if (File.Exists(file))
            return Read(Path.GetFullPath(file));
        var path = AssetPath.Template(name);
        return BundleStore.Content.Manifest.Find(AssetPath.Bundle(path)) == null ? null : BundleStore.Content.Load<Template>(path);
    }

    /// <summary>What it includes is looked for in the folders around it, then among the game's templates.</summary>
    Template? Read(string file)
    {
        if (!reading.Add(file))
            return null;
        var reader = new TemplateReader(Path.GetFileNameWithoutExtension(file), name => Find(Around(file, name)));
        var template = reader.Read(File.ReadAllText(file));
        reading.Remove(file);
        foreach (var (line, message) in reader.Problems)
            Log.Error($"{file}:{line}: {message}");
        return template;
    }

    static string Around(string file, string name)
    {
        for (var folder = Path.GetDirectoryName(file); folder != null; folder = Path.GetDirectoryName(folder))
            if (Path.Combine(folder, name + Extension) is var found && File.Exists(found))
                return found;
        return name;
    }
}
