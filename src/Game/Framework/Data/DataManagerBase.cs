namespace GameFrame;

/// <summary>Owns the saved record of one feature: turns it into text to save, and back.</summary>
public abstract class DataManagerBase
{
    /// <summary>What the disk holds or is about to hold, and where.</summary>
    (string Path, string Text) saved;
    bool isLoaded;

    /// <summary>Names the save file and the server's record.</summary>
    public virtual string DataKey => GetType().Name;

    /// <summary>Since it was last handed to the disk.</summary>
    internal bool IsChanged { get; set; }

    /// <summary>Nobody knows what the saved record holds, so nothing may take its place.</summary>
    internal bool IsLocked { get; set; }

    internal bool AutoSync { get; set; } = true;

    /// <summary>Off while a record only goes to the server.</summary>
    internal bool WritesLocal { get; set; } = true;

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

    /// <summary>Hands the text to the disk, and queues it for the server. What has not changed since is skipped.</summary>
    public virtual void SaveLocalData(string text)
    {
        var server = DataManagerPool.Server;
        var toServer = AutoSync && server is { IsUseServer: true };
        if (WritesLocal)
        {
            // Another user's folder does not hold the record yet, even when it is the same.
            var now = (EncryptedFileStore.PathOf(DataKey, AutoSync), text);
            var logining = server is { IsLogining: true };
            if (now == saved && !logining)
            {
                CLog.Log($"[{DataKey}]数据没有发生变化，不存储");
                return;
            }
            if (!logining)
                saved = now;
            if (server is not { KeepsLocalFiles: false } && !IsLocked)
                EncryptedFileStore.WriteSaveFileSoon(DataKey, text, AutoSync);
            if (toServer)
                server!.AddGameVer(DataKey);
        }
        if (toServer)
            server!.QueueUpload(DataKey, text);
    }

    /// <summary>
    /// Loads the record: from the server, which answers later, or from the device at once. The first time the device's
    /// copy is loaded in any case, so that a save before the answer never replaces it by an empty record.
    /// </summary>
    public virtual void UpdataData(bool fromServer)
    {
        var server = fromServer && AutoSync && DataManagerPool.Server is { IsUseServer: true } open ? open : null;
        if (server == null || !isLoaded)
        {
            isLoaded = true;
            var reading = EncryptedFileStore.ReadSaveFile(DataKey, AutoSync, UpdateDataCallBack);
            SavedFiles.Note(reading);
            (IsLocked, IsChanged) = (reading == SaveReading.Busy, reading == SaveReading.OlderCopy);
            if (reading is SaveReading.Missing or SaveReading.Damaged)
                UpdateDataCallBack("");
        }
        server?.RequestData([DataKey]);
    }

    /// <summary>Rebuilds the record from its text, which is empty when there is none.</summary>
    /// <returns>False when the text makes no sense; the record is then as it was.</returns>
    public virtual bool UpdateDataCallBack(string text) => true;

    /// <summary>The server told its time, in milliseconds.</summary>
    public virtual void SynServerTime(long serverTime)
    {
    }

    /// <returns>Whether the device holds what it may hold of the record.</returns>
    public bool WriteLocalFile(string text) =>
        DataManagerPool.Server is { KeepsLocalFiles: false } || EncryptedFileStore.WriteSaveFile(DataKey, text, AutoSync);
}
