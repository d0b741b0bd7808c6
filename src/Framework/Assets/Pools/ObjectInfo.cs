namespace GameFrame;

/// <summary>A pooled object as it was when somebody asked.</summary>
public readonly record struct ObjectInfo(string Name, bool Locked, int Priority, double LastUseTime, int SpawnCount)
{
    public bool IsInUse => SpawnCount > 0;
}
