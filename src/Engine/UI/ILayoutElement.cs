namespace Zoqa.Engine.UI;

/// <summary>What knows how large it would like to be, in layout units: texts, images, layout groups.</summary>
public interface ILayoutElement
{
    float PreferredWidth { get; }

    float PreferredHeight { get; }
}
