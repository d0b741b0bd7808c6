namespace Zoqa.Engine.UI;

/// <summary>
/// What knows how large it would like to be, in layout units: texts, images, layout groups. The width is asked for first;
/// when the height is asked for, the width is set. When the answers change, call <see cref="Layout.Changed"/>.
/// </summary>
public interface ILayoutElement
{
    float PreferredWidth { get; }

    float PreferredHeight { get; }
}
