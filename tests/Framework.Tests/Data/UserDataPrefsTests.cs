/*
 * Checks what UserDataPrefs writes to its settings file and what it reads back after Restart, also
 * from damaged files and files of other versions. Values are set in memory, and OnSave passes them
 * on to be written. The last test covers the login id in GlobalData, which the same save keeps and
 * which also names a folder in the path of the game data.
 */
namespace Zoqa.Framework.Tests.Data;

public sealed class UserDataPrefsTests : SavedDataTest
{
    static string SettingsFile => GamePath.UserDataPath + "UserData.txt";

    [Fact]
    public void Key_can_store_one_value_of_each_type()
    {
        UserDataPrefs.SetInt("a", 3);
        UserDataPrefs.SetString("a", "text");
        UserDataPrefs.SetFloat("b", 0.5f);
        UserDataPrefs.SetInt("", 1);
        UserDataPrefs.OnSave();
        Restart();

        // An existing key returns 0 for a number it was never given, so the defaults 9 and -1 are
        // not used here. A text that was never set is null in the file and gives the default
        // "none".
        Assert.Equal((3, "text", 0f), (UserDataPrefs.GetInt("a"), UserDataPrefs.GetString("a"), UserDataPrefs.GetFloat("a", 9)));
        Assert.Equal((0, "none", 0.5f), (UserDataPrefs.GetInt("b", -1), UserDataPrefs.GetString("b", "none"), UserDataPrefs.GetFloat("b")));
        Assert.Equal(-1, UserDataPrefs.GetInt("c", -1));
        // The value set under the empty key has no entry in the file.
        Assert.Equal("""{"UserDataList":[{"Key":"a","StrVar":"text","IntVar":3,"FloatVar":0},{"Key":"b","StrVar":null,"IntVar":0,"FloatVar":0.5}]}""",
            File.ReadAllText(SettingsFile));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"UserDataList\":[{\"Key\":\"a\",")]
    [InlineData("null")]
    public void Damaged_file_loses_only_the_last_change(string content)
    {
        Save(1);
        // Leaves 1 behind as the older copy, which must be read when the newer file is empty, cut
        // short or a bare null, although null is valid JSON.
        Save(2);
        File.WriteAllText(SettingsFile, content);
        Restart();

        Assert.Equal(1, UserDataPrefs.GetInt("a"));
    }

    /// <summary>Earlier versions also wrote a digest, and later ones may store more about a setting.</summary>
    [Fact]
    public void Files_of_other_versions_can_be_read()
    {
        Save(1);
        File.WriteAllText(SettingsFile, """{"UserDataList":[{"Key":"a","IntVar":2,"LongVar":3}],"Digest":"d41d8cd98f00b204e9800998ecf8427e"}""");
        Restart();

        // Falling back to an older copy would give 1, so 2 proves that the file was accepted
        // despite its unknown fields and the missing StrVar.
        Assert.Equal(2, UserDataPrefs.GetInt("a"));
    }

    [Theory]
    [InlineData("abc123", "abc123")]
    [InlineData("../abc", "old")]
    [InlineData("a.b", "old")]
    [InlineData("", "")]
    public void Login_id_accepts_only_letters_and_digits(string id, string expected)
    {
        // A refused id leaves this value in place, whereas the empty id is accepted and replaces
        // it.
        GlobalData.LoginUserID = "old";
        GlobalData.IsSynLocalData = 1;
        GlobalData.LoginUserID = id;
        UserDataPrefs.OnSave();
        Restart();

        Assert.Equal((expected, 1), (GlobalData.LoginUserID, GlobalData.IsSynLocalData));
        Assert.Equal(expected == "" ? "" : expected + "/", GamePath.MineGameDataPath[GamePath.MineGameDataBasePath.Length..]);
    }

    static void Save(int value)
    {
        UserDataPrefs.SetInt("a", value);
        UserDataPrefs.OnSave();
        SaveQueue.Flush();
    }
}
