namespace Zoqa.Engine.Typography;

/// <summary>What happens to a text that is larger than its rectangle.</summary>
public enum Overflow
{
    /// <summary>Lines end at the width; they may stick out below.</summary>
    Wrap,

    /// <summary>Lines end only where the text says so; they may stick out at the sides.</summary>
    Overflow,

    /// <summary>Lines end at the width; those that do not fit the height are left out.</summary>
    Truncate,

    /// <summary>As <see cref="Truncate"/>, and three dots stand for what is missing.</summary>
    Ellipsis,
}
