using Zoqa.Engine;

namespace GameFrame;

/// <summary>A flip-book: shows its children one after the other, and rests on the last.</summary>
public sealed class FrameActiveAnimMono : Component
{
    const float FramesPerSecond = 60;

    int current;
    float left;

    /// <summary>How long a child is seen, in sixtieths of a second.</summary>
    public int frameGap { get; set; } = 5;

    /// <summary>How many seconds longer the last one stays.</summary>
    public float gapT { get; set; } = 1;

    protected override void Update()
    {
        left -= Time.DeltaTime;
        if (left > 0 || Transform.ChildCount == 0)
            return;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).GameObject.SetActive(i == current);
        current = (current + 1) % Transform.ChildCount;
        left += frameGap / FramesPerSecond + (current == 0 ? gapT : 0);
    }
}
