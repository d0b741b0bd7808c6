using Zoqa.Engine;

namespace Zoqa.Guide;

/// <summary>Shows a badge while something waits at a path of <see cref="RedDotSystem"/>, or below it.</summary>
public sealed class RedDotUI : Component
{
    public string Path { get; set; } = "";

    public GameObject? Badge { get; set; }

    /// <summary>Others have to be heard first.</summary>
    public bool IsQuiet { get; set; }

    protected override void Update() => Badge?.SetActive(!IsQuiet && RedDotSystem.I.GetValue(Path) > 0);
}
