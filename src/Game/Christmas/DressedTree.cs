using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Christmas;

/// <summary>The decorations on a picture of the tree.</summary>
/// <param name="places">The object in the middle of the picture, with a child for each <see cref="TreePlace"/>.</param>
sealed class DressedTree(Transform places)
{
    const string Decoration = "effect/ui/zoqa_eff_sds";

    int shown;

    static ChristmasTreeControl Tree => ChristmasActControl.I.Tree;

    /// <summary>Shows the decorations that were hung up since the last call.</summary>
    /// <param name="isAnimated">Whether to play the animation in which a decoration gets to its place.</param>
    public void Refresh(bool isAnimated = false)
    {
        for (; shown < Tree.Hanging.Count; shown++)
            if (Tree.Decorations.FirstOrDefault(other => other.Id == Tree.Hanging[shown]) is { } decoration)
                Attach(decoration, Tree.Hanging.Take(shown + 1).Count(other => other == decoration.Id), isAnimated);
    }

    void Attach(ChristmasDescData decoration, int number, bool isAnimated)
    {
        var place = places.GetChild((int)decoration.Place);
        var clips = BundleStore.Content.Load<Template>(AssetPath.Template(Decoration)).Instantiate(place).GetComponent<Animation>()!;
        clips.Play(decoration.Clip(number, isHanging: !isAnimated));
        if (isAnimated)
            clips.Queue(decoration.Clip(number, isHanging: true));
    }
}
