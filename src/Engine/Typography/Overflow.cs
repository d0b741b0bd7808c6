namespace Zoqa.Engine.Typography;

/// <summary>What happens to a text that is larger than its rectangle.</summary>
public enum Overflow
{
    /// <summary>Lines are broken at the width. They may extend below the rectangle.</summary>
    Wrap,

    /// <summary>Lines end only where the text has a line break. They may extend beyond the sides of the rectangle.</summary>
    Overflow,

    /// <summary>Lines are broken at the width. Those that do not fit the height are left out.</summary>
    Truncate,

    /// <summary>Like <see cref="Truncate"/>, but an ellipsis shows that something is missing.</summary>
    Ellipsis,
}
