namespace GameFrame;

/// <summary>Clock that all red dots share. It starts again at 0 every second.</summary>
public sealed class RPAnimationControl : ControlBase<RPAnimationControl>
{
    public float timer { get; private set; }

    public override void Updata(float elapsed, float realElapsed) => timer = (timer + elapsed) % 1;
}
