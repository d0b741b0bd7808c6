using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows the text on its object letter by letter. Ignores the time scale.</summary>
public sealed class MeshTypeWriteEffect : Component
{
    Text? text;
    float speed, written;

    public bool IsPlaying { get; private set; }

    /// <summary>Whether the last text has been shown completely.</summary>
    public bool isComplete { get; private set; }

    [Runtime] public Signal onFinished { get; set; } = new();

    Text Text => text ??= GetComponent<Text>()!;

    public void DoText(string content, float charsPerSecond)
    {
        Text.Value = content;
        Text.VisibleCharacters = 0;
        speed = charsPerSecond;
        written = 0;
        IsPlaying = true;
        isComplete = false;
    }

    /// <summary>Shows the rest of the text in the next frame.</summary>
    public void QuickShow() => written = float.PositiveInfinity;

    protected override void Update()
    {
        if (!IsPlaying)
            return;
        written += speed * Time.UnscaledDeltaTime;
        if (written < Text.Placed.CharacterCount + 1)
        {
            Text.VisibleCharacters = (int)written;
            return;
        }
        Text.VisibleCharacters = -1;
        IsPlaying = false;
        isComplete = true;
        onFinished.Raise();
    }
}
