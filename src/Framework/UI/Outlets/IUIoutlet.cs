using Zoqa.Engine;

namespace GameFrame;

/// <summary>Gives access to the objects below this one by their names.</summary>
public interface IUIoutlet
{
    GameObject MgameObject { get; }

    IReadOnlyDictionary<string, GameObject> OutletInfos { get; }
}
