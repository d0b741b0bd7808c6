using System.Numerics;

namespace Zoqa.Engine.Typography;

/// <summary>Where a letter goes from its place in the line, and how far it turns about its foot, in degrees.</summary>
public readonly record struct GlyphShift(Vector2 Offset, float Turn = 0);

/// <summary>Moves single letters, to bend a text or to let it dance.</summary>
/// <param name="foot">The middle of the letter on its base line, y up.</param>
/// <param name="text">What all letters together cover.</param>
public delegate GlyphShift TextWarp(Vector2 foot, Rect text);
