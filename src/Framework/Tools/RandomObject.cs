namespace GameFrame;

/// <summary>A record that takes part in weighted picks.</summary>
public class RandomObject
{
    /// <summary>Its share of the sum of all weights.</summary>
    public int Weight { get; set; }
}
