namespace Zoqa.Container;

/// <summary>A step that prepares the application before its providers are initialised.</summary>
public interface IBootstrap
{
    void Bootstrap();
}
