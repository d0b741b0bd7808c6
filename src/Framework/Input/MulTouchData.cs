namespace GameFrame;

/// <summary>One of several fingers on the screen. Its id is the index in the frame's list of touches.</summary>
public readonly record struct MulTouchData(int id, float x, float y);
