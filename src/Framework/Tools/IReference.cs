namespace GameFrame;

/// <summary>Object that <see cref="ReferencePool"/> can reuse.</summary>
public interface IReference
{
    /// <summary>Resets the object, so that it can be reused.</summary>
    void Clear();
}
