using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Writes a story whose links lead on: each names the text below this object that comes next.</summary>
public sealed class Storyteller : Component
{
    const float LettersPerSecond = 45;

    public ImageText Page { get; set; } = null!;

    /// <summary>Writes the rest at once.</summary>
    public Button Hurry { get; set; } = null!;

    protected override void Start()
    {
        var pen = Page.GetComponent<MeshTypeWriteEffect>()!;
        Page.HelfClick += Tell;
        Hurry.Clicked += pen.QuickShow;
        pen.onFinished += () => Hurry.GameObject.SetActive(false);
        Tell(Transform.GetChild(0).Name);
    }

    void Tell(string chapter)
    {
        Hurry.GameObject.SetActive(true);
        Page.GetComponent<MeshTypeWriteEffect>()!.DoText(GameObject.FindChild(chapter)!.GetComponent<Text>()!.Value, LettersPerSecond);
    }
}
