/*
 * Keeps the settings in a dictionary that exists from OnInit until Reset; outside that time the
 * getters answer with their fallback, and the setters and OnSave store nothing. Setters and
 * deletions touch memory only. OnSave turns the whole dictionary into JSON, compares its digest
 * with that of the last successful write and, when they differ, replaces the file through SaveFile
 * and raises Saved.
 */
using System.Text;

namespace GameFrame;

/// <summary>Small settings and flags by name, in one plain file that does not follow the account.</summary>
public static class UserDataPrefs
{
    static Dictionary<string, UserVariable>? values;
    static string lastSavedDigest = "";

    /// <summary>The settings were written; tells the login user id.</summary>
    public static event Action<string>? Saved;

    static string FilePath => GamePath.UserDataPath + "UserData.txt";

    /// <summary>Loads the settings; once, before anything reads them.</summary>
    public static void OnInit()
    {
        if (values != null)
        {
            CLog.Log("UserDataPrefs已经初始化");
            return;
        }
        values = [];
        // Asked before Read, which moves an unreadable file aside; asked afterwards, a damaged
        // file would look like a first start.
        var isFirstStart = !FileManager.IsFileExists(FilePath);
        if (!SaveFile.Read(FilePath, Load))
            ClientError.Report(ClientError.UnreadableSettings, isFirstStart ? "文件不存在" : "数据解析失败");
        GamePath.ReshMineGameDataPath(GlobalData.LoginUserID);
    }

    /// <summary>Forgets what is in memory, as if the program had just started.</summary>
    public static void Reset() => (values, lastSavedDigest) = (null, "");

    public static int GetInt(string key, int otherwise = 0) => Find(key)?.IntVar ?? otherwise;

    public static float GetFloat(string key, float otherwise = 0) => Find(key)?.FloatVar ?? otherwise;

    public static string GetString(string key, string otherwise = "") => Find(key)?.StrVar ?? otherwise;

    public static void SetInt(string key, int value)
    {
        if (FindOrAdd(key) is { } variable)
            variable.IntVar = value;
    }

    public static void SetFloat(string key, float value)
    {
        if (FindOrAdd(key) is { } variable)
            variable.FloatVar = value;
    }

    public static void SetString(string key, string value)
    {
        if (FindOrAdd(key) is { } variable)
            variable.StrVar = value;
    }

    public static bool HasKey(string key) => Find(key) != null;

    public static void DeleteKey(string key) => values?.Remove(key);

    public static void DeleteAll() => values?.Clear();

    /// <summary>Writes the settings when they changed. What could not be written is tried again at the next save.</summary>
    public static void OnSave()
    {
        if (DataManagerPool.SaveDisabled)
        {
            CLog.Warning("UserDataPrefs数据存储功能被禁用了");
            return;
        }
        if (values == null)
            return;
        var json = Json.ToJson(new UserData { UserDataList = [.. values.Values] });
        var digest = MD5Utils.MD5(json);
        if (digest == lastSavedDigest)
        {
            CLog.Log("UserData数据没有发生变化，不存储");
            return;
        }
        if (!SaveFile.Write(FilePath, Encoding.UTF8.GetBytes(json)))
            return;
        // Set only after the write succeeded: a digest noted earlier would make the next OnSave
        // skip what never reached the disk.
        lastSavedDigest = digest;
        // Without a stored id the listeners are told "空", with a stored but empty one "userId空".
        var user = GetString(UserDataKey.LoginUserID, "空");
        Saved?.Invoke(user == "" ? "userId空" : user);
    }

    /// <summary>
    /// False makes SaveFile.Read put this copy aside and go on to the older one, if that is left.
    /// </summary>
    static bool Load(byte[] bytes)
    {
        if (Json.ToObject<UserData>(Encoding.UTF8.GetString(bytes)) is not { } stored)
            return false;
        // Entries without a key are dropped, and of two with the same key the later one wins.
        foreach (var variable in stored.UserDataList ?? [])
            if (!string.IsNullOrEmpty(variable.Key))
                values![variable.Key] = variable;
        return true;
    }

    static UserVariable? Find(string key) => values?.GetValueOrDefault(key);

    /// <summary>
    /// Null before OnInit and for an empty key, which Load would drop anyway; the setters then do
    /// nothing.
    /// </summary>
    static UserVariable? FindOrAdd(string key)
    {
        if (values == null || key == "")
            return null;
        if (!values.TryGetValue(key, out var variable))
            values[key] = variable = new() { Key = key };
        return variable;
    }
}
