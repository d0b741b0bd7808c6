namespace Zoqa.Config;

/// <summary>The data of an online parameter.</summary>
public class OnLineConfigDataBase
{
    /// <summary>Whether the feature is switched on.</summary>
    public bool isOpen;

    /// <summary>Name of the parameter; empty if the parameter is unknown.</summary>
    public string key = "";
}
