/*
 * Checks how managers derived from DataManager load, save and recover a small record through
 * DataManagerPool and SaveQueue. Most tests change data.text, save it, call Restart and load with
 * a new manager, so that the text they compare comes from the files and not from memory. Between
 * the two runs they damage, lock, swap or delete the file that FileOf finds by the key of the
 * manager.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Data;

public sealed class DataManagerTests : SavedDataTest
{
    sealed class Notes
    {
        public string text = "";
    }

    [ModelRegister(ModelRegister.Game)]
    sealed class NotesManager : DataManager<Notes>;

    /// <summary>
    /// The false is the only difference from NotesManager: after a login,
    /// Unchanged_record_is_not_written_again finds no file of this manager in the folder of the new
    /// player.
    /// </summary>
    [ModelRegister(ModelRegister.Game, false)]
    sealed class DeviceManager : DataManager<Notes>;

    sealed class ClumsyManager : DataManager<Notes>
    {
        protected override void OnLoaded() => throw new InvalidOperationException("a mistake in the feature");
    }

    sealed class BrokenManager : DataManager<Notes>
    {
        public override void OnInit() => throw new InvalidOperationException("a mistake in the feature");
    }

    /// <summary>
    /// Reads the path anew on each call, so the same key leads to another folder once LoginUserID
    /// has changed.
    /// </summary>
    static string FileOf(string key) => $"{GamePath.MineGameDataPath}{key}.txt";

    static NotesManager Load() => DataManagerPool.Instance.AddModel(new NotesManager(), true);

    /// <summary>
    /// Tests touch the files directly after this call, so SaveData must have written them by the
    /// time it returns. SaveChanges, by contrast, is followed by an explicit Flush below.
    /// </summary>
    static void Save(NotesManager manager, string text)
    {
        manager.data.text = text;
        DataManagerPool.Instance.SaveData();
    }

    [Fact]
    public void Damaged_file_is_replaced_by_the_older_copy()
    {
        var manager = Load();
        Save(manager, "first");
        // The second save is needed to leave "first" behind as the older copy.
        Save(manager, "second");
        File.WriteAllBytes(FileOf("NotesManager"), [1, 2, 3, 4, 5, 6, 7, 8]);

        Restart();
        manager = Load();
        Assert.Equal("first", manager.data.text);
        Save(manager, "third");

        Restart();
        Assert.Equal("third", Load().data.text);
        var aside = Assert.Single(Directory.GetFiles(GamePath.MineGameDataPath, "*.bad-*"));
        // Eight bytes were written above, so the file that was set aside is the damaged one and
        // not a healthy copy.
        Assert.Equal(8, new FileInfo(aside).Length);
    }

    [Fact]
    public void Record_survives_an_exception_in_OnLoaded()
    {
        var manager = DataManagerPool.Instance.AddModel(new ClumsyManager(), true);
        manager.data.text = "kept";
        DataManagerPool.Instance.SaveData();

        Restart();

        Assert.Equal("kept", DataManagerPool.Instance.AddModel(new ClumsyManager(), true).data.text);
        // An error in the code of a manager must not pass for a damaged file, or a good record
        // would be set aside.
        Assert.Empty(Directory.GetFiles(GamePath.MineGameDataPath, "*.bad-*"));
    }

    [Fact]
    public void Second_manager_of_a_type_is_ignored() => Assert.Same(Load(), Load());

    [Fact]
    public void Locked_file_is_not_overwritten()
    {
        Save(Load(), "healthy");
        // FileShare.None makes the load inside the block fail. A failed read must not count as an
        // empty record, because the save after it would then replace "healthy" with "new".
        using (new FileStream(FileOf("NotesManager"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Restart();
            Save(Load(), "new");
        }

        Restart();
        Assert.Equal("healthy", Load().data.text);
    }

    /// <summary>
    /// Empty content means that the valid record of ClumsyManager is put in place of the one of
    /// NotesManager. The other rows write readable JSON that is no valid Notes: a null text, and an
    /// array instead of an object.
    /// </summary>
    [Theory]
    [InlineData("ClumsyManager", "")]
    [InlineData("NotesManager", """{"text":null}""")]
    [InlineData("NotesManager", "[]")]
    public void Invalid_record_is_replaced_by_the_older_copy(string owner, string content)
    {
        var manager = Load();
        Save(manager, "first");
        Save(manager, "second");
        var other = DataManagerPool.Instance.AddModel(new ClumsyManager(), true);
        other.OnSave();
        if (content != "")
            EncryptedFileStore.WriteSaveFile(owner, content, true);
        SaveQueue.Flush();
        // Puts the record of another manager, or the invalid content, into the file of the manager.
        File.Copy(FileOf(owner), FileOf("Copied"));
        // File.Move throws if the target exists. The detour through "Copied" also lets the rows
        // work in which the owner is NotesManager itself.
        File.Delete(FileOf("NotesManager"));
        File.Move(FileOf("Copied"), FileOf("NotesManager"));

        Restart();

        // With a foreign record the manager has written only "first" and "second", so "first" is
        // the older copy. In the other rows the invalid content was a third write to its own file,
        // which makes "second" the older copy.
        Assert.Equal(content == "" ? "first" : "second", Load().data.text);
    }

    [Fact]
    public void Directory_in_place_of_a_file_is_renamed()
    {
        Directory.CreateDirectory(FileOf("NotesManager"));
        Save(Load(), "saved");

        Restart();

        Assert.Equal("saved", Load().data.text);
    }

    [Fact]
    public void Manager_that_fails_at_the_start_is_not_saved()
    {
        // OnInit throws inside AddModel, which still has to return the manager. The second manager
        // shows that the rest of the pool is saved all the same.
        var broken = DataManagerPool.Instance.AddModel(new BrokenManager(), true);
        Save(Load(), "saved");

        Assert.False(File.Exists(FileOf(broken.DataKey)));
        Assert.True(File.Exists(FileOf("NotesManager")));
    }

    [Fact]
    public void Unchanged_record_is_not_written_again()
    {
        var device = DataManagerPool.Instance.AddModel(new DeviceManager(), true);
        var manager = Load();
        Save(manager, "same");
        var writes = 0;
        SaveQueue.Written += Count;
        Save(manager, "same");
        Assert.Equal(0, writes);
        SaveQueue.Written -= Count;

        // The login moves FileOf to a folder without files, so the unchanged text has to be
        // written once more there.
        GlobalData.LoginUserID = "player1";
        Save(manager, "same");

        Assert.EndsWith("/player1/NotesManager.txt", FileOf("NotesManager"), StringComparison.Ordinal);
        Assert.True(File.Exists(FileOf("NotesManager")));
        Assert.False(File.Exists(FileOf(device.DataKey)));

        void Count(IReadOnlyDictionary<string, byte[]> files) => writes++;
    }

    [Fact]
    public void Deleted_files_are_written_again()
    {
        var manager = Load();
        Save(manager, "kept");
        Directory.Delete(GamePath.RootPath, true);
        DataManagerPool.Instance.AddModel(new ClumsyManager(), true).Save();
        DataManagerPool.Instance.SaveChanges();
        SaveQueue.Flush();
        // The text is the same as before the deletion, so a comparison with the last saved text
        // alone would skip this write and leave nothing to load.
        Save(manager, "kept");

        Restart();
        Assert.Equal("kept", Load().data.text);
    }

    [Fact]
    public void Nothing_is_saved_while_saving_is_disabled()
    {
        var lines = "";
        void Keep(LogLevel level, string line) => lines += line;
        Log.Written += Keep;

        var manager = Load();
        DataManagerPool.SetSaveDisabled(true);
        Save(manager, "secret");
        DataManagerPool.Instance.OnRelease();
        Assert.False(File.Exists(FileOf("NotesManager")));
        // No call here turns saving on again, so the release of the pool or this load has to end
        // the disabled state.
        manager = Load();
        Save(manager, "secret");
        Restart();
        Assert.Equal("secret", Load().data.text);

        Log.Written -= Keep;
        Assert.DoesNotContain("secret", lines, StringComparison.Ordinal);
        Assert.DoesNotContain(CipherKeys.Save, lines, StringComparison.Ordinal);
    }
}
