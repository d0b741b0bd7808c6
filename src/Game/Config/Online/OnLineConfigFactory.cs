namespace Zoqa.Config;

public static class OnLineConfigFactory
{
    /// <summary>Reads the current value of a parameter. Keep the result, instead of reading it again.</summary>
    public static OnLineConfigDataBase GetOnLineConfigData<T>() where T : OnLineConfigBase, new() => new T().ReadConfig();
}
