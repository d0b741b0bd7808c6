namespace GameFrame;

/// <summary>A stored setting. Each key has a text, an integer and a float.</summary>
public sealed class UserVariable
{
    public string Key = "";
    public string? StrVar;
    public int IntVar;
    public float FloatVar;
}

/// <summary>The content of the settings file.</summary>
public sealed class UserData
{
    public List<UserVariable>? UserDataList;
}
