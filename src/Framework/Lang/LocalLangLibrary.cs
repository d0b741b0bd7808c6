using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// The languages in which the gallery shows a text. Those of the game are in <see cref="GameStartEntry.langLibrary"/>.
/// </summary>
public sealed class LocalLangLibrary : Component
{
    public LocalELangLibrary localLibrary { get; set; } = LocalELangLibrary.ZH_CN;

    public IEnumerable<ELangType> Languages =>
        Enum.GetValues<ELangType>().Where(language => localLibrary.HasFlag((LocalELangLibrary)(1 << (int)language)));

    protected override void Start()
    {
        if (!localLibrary.HasFlag(LocalELangLibrary.EN))
            Log.Info($"{GameObject} does not support English");
    }
}
