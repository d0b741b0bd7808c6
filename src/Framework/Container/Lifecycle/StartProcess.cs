namespace Zoqa.Container;

/// <summary>The stages in the life of an application, in order.</summary>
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
