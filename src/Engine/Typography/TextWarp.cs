using System.Numerics;

namespace Zoqa.Engine.Typography;

/// <summary>Distance of a letter from its place in the line, and its rotation about the middle of its base, in degrees.</summary>
public readonly record struct GlyphShift(Vector2 Offset, float Turn = 0);

/// <summary>Moves single letters, for example to bend or animate a text. Called for every letter.</summary>
/// <param name="foot">The middle of the letter on the baseline. The y axis points up.</param>
/// <param name="text">The area that all lines take up.</param>
public delegate GlyphShift TextWarp(Vector2 foot, Rect text);
