using System.Numerics;
using GameFrame;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Play;

/// <summary>
/// Shows templates without the code of the game. Templates of the user interface appear over the game, those of the world replace
/// it.
/// </summary>
sealed class Exhibit
{
    const string Extension = ".xml";

    readonly List<GameObject> shown = [], hidden = [];
    readonly HashSet<string> reading = [];

    static Transform Layer => GameFrameEntry.GetModule<UIModule>()._GetUINode(nameof(EUINode.UIMessage));

    /// <summary>Shows a template. Mistakes in it are logged, and the rest of it is shown.</summary>
    /// <param name="name">A template of the game, such as "ui/mainmenu/tipui", or the path of any XML file.</param>
    /// <returns>Null, or why nothing is shown.</returns>
    public string? Open(string name)
    {
        if (Find(name) is not { } template)
            return $"there is no template '{name}'";
        var made = template.Instantiate(active: false);
        if (made.Transform is RectTransform rect)
            rect.SetParent(Layer, keepWorldPlace: false);
        else
            HideGame();
        made.SetActive(true);
        shown.Add(made);
        return null;
    }

    /// <summary>Removes all opened templates, and shows the game again.</summary>
    public void Close()
    {
        shown.ForEach(static made => made.Destroy());
        hidden.ForEach(static part => part.SetActive(true));
        // The canvas has followed the camera of the template, so it is moved back.
        Layer.GameObject.GetComponentInParent<Canvas>()!.Root.Transform.Position = Vector3.Zero;
        shown.Clear();
        hidden.Clear();
    }

    /// <summary>Hides the scene and all screens. Persistent objects stay active, so that the game keeps running.</summary>
    void HideGame()
    {
        var screens = Enumerable.Range(0, Layer.Parent!.ChildCount).Select(i => Layer.Parent.GetChild(i).GameObject);
        foreach (var part in World.Current.Roots.Where(static root => !root.Persistent).Concat(screens).Except(shown).ToList())
            if (part.ActiveSelf && part != Layer.GameObject)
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

    /// <summary>
    /// Reads a template file. Included templates are looked up in its folder and those above, then among the game's.
    /// </summary>
    Template? Read(string file)
    {
        if (!reading.Add(file))
            return null;
        var reader = new TemplateReader(Path.GetFileNameWithoutExtension(file), name => Find(FindIncluded(file, name)));
        var template = reader.Read(File.ReadAllText(file));
        reading.Remove(file);
        foreach (var (line, message) in reader.Problems)
            Log.Error($"{file}:{line}: {message}");
        return template;
    }

    static string FindIncluded(string file, string name)
    {
        for (var folder = Path.GetDirectoryName(file); folder != null; folder = Path.GetDirectoryName(folder))
        {
            var found = Path.Combine(folder, name + Extension);
            if (File.Exists(found))
                return found;
        }
        return name;
    }
}
