/*
 * Names text positions; Center and Middle come first, so unset fields mean centred.
 */
namespace Zoqa.Engine.Typography;

public enum HorizontalAlign { Center, Left, Right }

public enum VerticalAlign { Middle, Top, Bottom }
