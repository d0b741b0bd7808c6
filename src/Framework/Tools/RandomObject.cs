namespace GameFrame;

/// <summary>Object with a weight for random choices.</summary>
public class RandomObject
{
    /// <summary>Probability of the object, relative to the sum of all weights.</summary>
    public int Weight { get; set; }
}
