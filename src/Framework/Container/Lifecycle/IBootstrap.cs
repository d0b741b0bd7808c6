namespace Zoqa.Container;

/// <summary>A step that prepares the application before its providers start.</summary>
public interface IBootstrap
{
    void Bootstrap();
}
