namespace Zoqa.Container;

/// <summary>The steps in an application's life, in their order.</summary>
public enum StartProcess
{
    Construct,
    Bootstrap,
    Bootstrapping,
    Bootstraped,
    Init,
    Initing,
    Inited,
    Running,
    Terminate,
    Terminating,
    Terminated,
}
