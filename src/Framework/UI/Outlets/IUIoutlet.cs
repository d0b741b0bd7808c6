using Zoqa.Engine;

namespace GameFrame;

/// <summary>Marks an object whose children code finds by their names.</summary>
public interface IUIoutlet
{
    GameObject MgameObject { get; }

    IReadOnlyDictionary<string, GameObject> OutletInfos { get; }
}
