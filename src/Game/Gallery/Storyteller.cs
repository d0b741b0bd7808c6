using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Writes a story letter by letter. Each link in it names the next chapter, which is a text below this object.</summary>
public sealed class Storyteller : Component
{
    const float LettersPerSecond = 45;

    public ImageText Page { get; set; } = null!;

    /// <summary>Shows the rest of the chapter immediately.</summary>
    public Button Hurry { get; set; } = null!;

    protected override void Start()
    {
        var pen = Page.GetComponent<MeshTypeWriteEffect>()!;
        Page.HelfClick += WriteChapter;
        Hurry.Clicked += pen.QuickShow;
        pen.onFinished += () => Hurry.GameObject.SetActive(false);
        WriteChapter(Transform.GetChild(0).Name);
    }

    void WriteChapter(string chapter)
    {
        Hurry.GameObject.SetActive(true);
        Page.GetComponent<MeshTypeWriteEffect>()!.DoText(GameObject.FindChild(chapter)!.GetComponent<Text>()!.Value, LettersPerSecond);
    }
}
