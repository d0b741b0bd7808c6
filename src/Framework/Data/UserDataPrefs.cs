using System.Text;

namespace GameFrame;

/// <summary>Small settings and flags by name, in one plain file that is not synced with the player's account.</summary>
public static class UserDataPrefs
{
    static Dictionary<string, UserVariable>? values;
    static bool isChanged, isLocked;

    /// <summary>Raised when changed settings are saved, with the login user id.</summary>
    public static event Action<string>? Saved;

    public static bool IsReady => values != null && !isLocked;

    static string FilePath => GamePath.UserDataPath + "UserData.txt";

    /// <summary>Loads the settings. Call it once, before anything reads them.</summary>
    public static void OnInit()
    {
        if (IsReady)
        {
            CLog.Log("UserDataPrefs已经初始化");
            return;
        }
        values = [];
        var reading = SaveFile.Read(FilePath, Load);
        SavedFiles.Note(reading);
        isChanged = reading == SaveReading.OlderCopy;
        isLocked = reading == SaveReading.Busy;
        if (reading is not (SaveReading.Read or SaveReading.OlderCopy))
            ClientError.Report(ClientError.UnreadableSettings, reading == SaveReading.Missing ? "文件不存在" : "数据解析失败");
        GamePath.ReshMineGameDataPath(GlobalData.LoginUserID);
    }

    /// <summary>Forgets what is in memory, as if the program had just started.</summary>
    public static void Reset()
    {
        values = null;
        isChanged = false;
        isLocked = false;
    }

    public static int GetInt(string key, int otherwise = 0) => Find(key)?.IntVar ?? otherwise;

    public static float GetFloat(string key, float otherwise = 0) => Find(key)?.FloatVar ?? otherwise;

    public static string GetString(string key, string otherwise = "") => Find(key)?.StrVar ?? otherwise;

    public static void SetInt(string key, int value)
    {
        if (FindOrAdd(key) is { } variable)
            Set(ref variable.IntVar, value);
    }

    public static void SetFloat(string key, float value)
    {
        if (FindOrAdd(key) is { } variable)
            Set(ref variable.FloatVar, value);
    }

    public static void SetString(string key, string value)
    {
        if (FindOrAdd(key) is { } variable)
            Set(ref variable.StrVar, value);
    }

    public static bool HasKey(string key) => Find(key) != null;

    public static void DeleteKey(string key) => isChanged |= values?.Remove(key) == true;

    public static void DeleteAll()
    {
        isChanged |= values is { Count: > 0 };
        values?.Clear();
    }

    /// <summary>
    /// Saves the settings if they have changed. They are written after this frame, together with its changed records.
    /// </summary>
    public static void OnSave()
    {
        if (!isChanged || values == null || isLocked)
            return;
        if (DataManagerPool.SaveDisabled)
        {
            CLog.Warning("UserDataPrefs数据存储功能被禁用了");
            return;
        }
        isChanged = false;
        SaveQueue.Add(FilePath, Encoding.UTF8.GetBytes(Json.ToJson(new UserData { UserDataList = [.. values.Values] })));
        var user = GetString(UserDataKey.LoginUserID, "空");
        Saved?.Invoke(user == "" ? "userId空" : user);
    }

    static bool Load(byte[] bytes)
    {
        if (Json.ToObject<UserData>(Encoding.UTF8.GetString(bytes)) is not { } stored)
            return false;
        foreach (var variable in stored.UserDataList ?? [])
            if (!string.IsNullOrEmpty(variable.Key))
                values![variable.Key] = variable;
        return true;
    }

    /// <summary>Saves the settings if they have changed or their file has been deleted.</summary>
    internal static void SaveIfNeeded()
    {
        isChanged |= !FileManager.IsFileExists(FilePath);
        OnSave();
    }

    static void Set<T>(ref T field, T value)
    {
        isChanged |= !EqualityComparer<T>.Default.Equals(field, value);
        field = value;
    }

    static UserVariable? Find(string key) => values?.GetValueOrDefault(key);

    static UserVariable? FindOrAdd(string key)
    {
        if (values == null || key == "")
            return null;
        if (!values.TryGetValue(key, out var variable))
        {
            values[key] = variable = new() { Key = key };
            isChanged = true;
        }
        return variable;
    }
}
