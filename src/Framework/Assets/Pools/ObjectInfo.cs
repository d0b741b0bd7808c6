namespace GameFrame;

/// <summary>State of a pooled object at one moment.</summary>
public readonly record struct ObjectInfo(string Name, bool Locked, int Priority, double LastUseTime, int SpawnCount)
{
    public bool IsInUse => SpawnCount > 0;
}
