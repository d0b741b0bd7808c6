namespace GameFrame;

/// <summary>Somebody used the framework wrongly.</summary>
public class GameFrameException : Exception
{
    public GameFrameException() { }

    public GameFrameException(string message) : base(message) { }

    public GameFrameException(string message, Exception inner) : base(message, inner) { }
}
