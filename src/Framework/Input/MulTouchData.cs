namespace GameFrame;

/// <summary>One of several fingers, by its place in the frame's list of touches.</summary>
public readonly record struct MulTouchData(int id, float x, float y);
