namespace Zoqa.Engine.Typography;

public enum HorizontalAlign { Center, Left, Right }

public enum VerticalAlign { Middle, Top, Bottom }

/// <summary>What happens to a text that is larger than its area.</summary>
public enum Overflow
{
    /// <summary>Lines break at the width and may stick out below.</summary>
    Wrap,

    /// <summary>Nothing breaks but where the text says so; lines stick out at the sides.</summary>
    Overflow,

    /// <summary>Lines break; those that do not fit are left out.</summary>
    Truncate,

    /// <summary>As <see cref="Truncate"/>, and the last line ends with three dots.</summary>
    Ellipsis,
}
