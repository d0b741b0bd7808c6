namespace GameFrame;

/// <summary>The clock of all red dots, which runs round once a second.</summary>
public sealed class RPAnimationControl : ControlBase<RPAnimationControl>
{
    public float timer { get; private set; }

    public override void Updata(float elapsed, float realElapsed) => timer = (timer + elapsed) % 1;
}
