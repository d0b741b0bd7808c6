using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Writes the text on its object letter by letter, also while the game is paused.</summary>
public sealed class MeshTypeWriteEffect : Component
{
    Text? text;
    float speed, written;

    public bool IsPlaying { get; private set; }

    /// <summary>The last text was written to its end.</summary>
    public bool isComplete { get; private set; }

    [Runtime] public Signal onFinished { get; set; } = new();

    Text Text => text ??= GetComponent<Text>()!;

    public void DoText(string content, float charsPerSecond)
    {
        (Text.Value, Text.VisibleCharacters) = (content, 0);
        (speed, written, IsPlaying, isComplete) = (charsPerSecond, 0, true, false);
    }

    /// <summary>Writes all that is left in the next frame.</summary>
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
        (IsPlaying, isComplete) = (false, true);
        onFinished.Raise();
    }
}
