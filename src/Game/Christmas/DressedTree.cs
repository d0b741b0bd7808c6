using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Christmas;

/// <summary>What hangs on a picture of the tree.</summary>
/// <param name="places">Lies in its middle, with a child for each <see cref="TreePlace"/>.</param>
sealed class DressedTree(Transform places)
{
    const string Decoration = "effect/ui/zoqa_eff_sds";

    int shown;

    static ChristmasTreeControl Tree => ChristmasActControl.I.Tree;

    /// <summary>Adds what was hung up since the last time.</summary>
    /// <param name="comes">The player sees how it comes there.</param>
    public void Refresh(bool comes = false)
    {
        for (; shown < Tree.Hanging.Count; shown++)
            if (Tree.Decorations.FirstOrDefault(other => other.Id == Tree.Hanging[shown]) is { } decoration)
                Attach(decoration, Tree.Hanging.Take(shown + 1).Count(other => other == decoration.Id), comes);
    }

    void Attach(ChristmasDescData decoration, int number, bool comes)
    {
        var clips = BundleStore.Content.Load<Template>(AssetPath.Template(Decoration)).Instantiate(places.GetChild((int)decoration.Place)).GetComponent<Animation>()!;
        clips.Play(decoration.Clip(number, isHanging: !comes));
        if (comes)
            clips.Queue(decoration.Clip(number, isHanging: true));
    }
}
