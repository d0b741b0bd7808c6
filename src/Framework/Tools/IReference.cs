namespace GameFrame;

/// <summary>A record that <see cref="ReferencePool"/> uses again.</summary>
public interface IReference
{
    /// <summary>Makes it as good as new.</summary>
    void Clear();
}
