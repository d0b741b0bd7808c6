using Zoqa.Engine;

namespace GameFrame;

/// <summary>Plays a flip-book animation: shows the children one at a time, and pauses at the last one.</summary>
public sealed class FrameActiveAnimMono : Component
{
    const float FramesPerSecond = 60;

    int current;
    float secondsLeft;

    /// <summary>Time for which each child is shown, in sixtieths of a second.</summary>
    public int frameGap { get; set; } = 5;

    /// <summary>Additional seconds for which the last child is shown.</summary>
    public float gapT { get; set; } = 1;

    protected override void Update()
    {
        secondsLeft -= Time.DeltaTime;
        if (secondsLeft > 0 || Transform.ChildCount == 0)
            return;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).GameObject.SetActive(i == current);
        current = (current + 1) % Transform.ChildCount;
        secondsLeft += frameGap / FramesPerSecond + (current == 0 ? gapT : 0);
    }
}
