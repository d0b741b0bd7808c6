namespace Zoqa.Config;

public static class OnLineConfigFactory
{
    /// <summary>What the parameter says at this moment, in a record of its own: keep it instead of asking again.</summary>
    public static OnLineConfigDataBase GetOnLineConfigData<T>() where T : OnLineConfigBase, new() => new T().ReadConfig();
}
