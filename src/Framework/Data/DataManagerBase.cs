namespace GameFrame;

/// <summary>Owns the saved record of one feature: turns it into text to save, and back.</summary>
public abstract class DataManagerBase
{
    /// <summary>What the disk holds or is about to hold, and where.</summary>
    (string Path, string Text) saved;

    /// <summary>Names the save file and the server's record.</summary>
    public virtual string DataKey => GetType().Name;

    /// <summary>Since it was last handed to the disk.</summary>
    public bool IsChanged { get; internal set; }

    /// <summary>Nobody knows what the saved record holds, so nothing may take its place.</summary>
    internal bool IsLocked { get; set; }

    internal bool AutoSync { get; set; } = true;

    /// <summary>Called once, when the manager is registered.</summary>
    public abstract void OnInit();

    /// <summary>Passes the record's text to <see cref="SaveLocalData"/>.</summary>
    public abstract void OnSave();

    /// <summary>For the controllers: the record has changed. It is written after the frame, with all others of that frame.</summary>
    public void Save() => IsChanged = true;

    /// <summary>Stores a new value in the record and saves it.</summary>
    public void Save<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Save();
    }

    public abstract void OnRelease();

    /// <summary>Tells the time whenever a server has said it, in milliseconds since 1970: for records of what runs out.</summary>
    public virtual void SynServerTime(long utcMilliSeconds)
    {
    }

    /// <summary>Hands the text to the disk. What has not changed since is skipped, unless somebody has deleted it there.</summary>
    public virtual void SaveLocalData(string text)
    {
        // Another user's folder does not hold the record yet, even when it is the same.
        var now = (EncryptedFileStore.PathOf(DataKey, AutoSync), text);
        if (now == saved && FileManager.IsFileExists(saved.Path))
        {
            CLog.Log($"[{DataKey}]数据没有发生变化，不存储");
            return;
        }
        saved = now;
        if (!IsLocked)
            EncryptedFileStore.WriteSaveFileSoon(DataKey, text, AutoSync);
    }

    /// <summary>Loads the record.</summary>
    public virtual void UpdataData()
    {
        var reading = EncryptedFileStore.ReadSaveFile(DataKey, AutoSync, UpdateDataCallBack);
        SavedFiles.Note(reading);
        (IsLocked, IsChanged) = (reading == SaveReading.Busy, reading == SaveReading.OlderCopy);
        if (reading is SaveReading.Missing or SaveReading.Damaged)
            UpdateDataCallBack("");
    }

    /// <summary>Rebuilds the record from its text, which is empty when there is none.</summary>
    /// <returns>False when the text makes no sense; the record is then as it was.</returns>
    public virtual bool UpdateDataCallBack(string text) => true;

    /// <summary>Whether a text from elsewhere can become the record.</summary>
    public virtual bool Understands(string text) => true;

    /// <summary>What a player remembers of the record in such a text, in his words; empty for most.</summary>
    public virtual string Describe(string text) => "";
}
