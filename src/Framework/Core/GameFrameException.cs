namespace GameFrame;

/// <summary>Thrown when the framework is used wrongly.</summary>
public class GameFrameException : Exception
{
    public GameFrameException() { }

    public GameFrameException(string message) : base(message) { }

    public GameFrameException(string message, Exception inner) : base(message, inner) { }
}
