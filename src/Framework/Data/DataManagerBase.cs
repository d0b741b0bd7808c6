namespace GameFrame;

/// <summary>Owns the saved record of one feature, and converts it to text and back.</summary>
public abstract class DataManagerBase
{
    /// <summary>Path and text of the last save, to skip saves that change nothing.</summary>
    (string Path, string Text) saved;

    /// <summary>Name of the save file, and key of the record on the server.</summary>
    public virtual string DataKey => GetType().Name;

    /// <summary>Whether the record has changed since it was last saved.</summary>
    public bool IsChanged { get; internal set; }

    /// <summary>Whether saving is blocked, because the saved record could not be loaded and must not be overwritten.</summary>
    internal bool IsLocked { get; set; }

    /// <summary>Whether the record is saved in the folder of the player's account and synced with the server.</summary>
    internal bool AutoSync { get; set; } = true;

    /// <summary>Called once, when the manager is registered.</summary>
    public abstract void OnInit();

    /// <summary>Converts the record to text and passes it to <see cref="SaveLocalData"/>.</summary>
    public abstract void OnSave();

    /// <summary>
    /// Marks the record as changed. It is written after this frame, together with all other changes of the frame.
    /// </summary>
    public void Save() => IsChanged = true;

    /// <summary>Sets a field of the record, and marks the record as changed if the value differs.</summary>
    public void Save<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Save();
    }

    /// <summary>Called when the game ends, after the last save.</summary>
    public abstract void OnRelease();

    /// <summary>
    /// Called when the server has sent its time, in milliseconds since 1970. For records with things that expire.
    /// </summary>
    public virtual void SynServerTime(long utcMilliSeconds)
    {
    }

    /// <summary>Saves the text of the record. An unchanged text is skipped, unless its file has been deleted.</summary>
    public virtual void SaveLocalData(string text)
    {
        // Compares the path, too, because the folder of another user does not have the file yet.
        var now = (EncryptedFileStore.PathOf(DataKey, AutoSync), text);
        if (now == saved && FileManager.IsFileExists(saved.Path))
        {
            CLog.Log($"[{DataKey}]数据没有发生变化，不存储");
            return;
        }
        if (IsLocked)
            return;
        saved = now;
        EncryptedFileStore.WriteSaveFileSoon(DataKey, text, AutoSync);
    }

    /// <summary>Loads the saved record.</summary>
    public virtual void UpdataData()
    {
        var reading = EncryptedFileStore.ReadSaveFile(DataKey, AutoSync, UpdateDataCallBack);
        SavedFiles.Note(reading);
        IsLocked = reading == SaveReading.Busy;
        IsChanged = reading == SaveReading.OlderCopy;
        if (reading is SaveReading.Missing or SaveReading.Damaged)
            UpdateDataCallBack("");
    }

    /// <summary>Replaces the record by the one in the text, which is empty if there is no saved record.</summary>
    /// <returns>False if the text is invalid. The record then stays unchanged.</returns>
    public virtual bool UpdateDataCallBack(string text) => true;

    /// <summary>Whether a text, for example from the server, is a valid record for this manager.</summary>
    public virtual bool IsValid(string text) => true;

    /// <summary>
    /// Describes a record in a few words, by which the player can recognise it. Most managers return an empty text.
    /// </summary>
    public virtual string Describe(string text) => "";
}
