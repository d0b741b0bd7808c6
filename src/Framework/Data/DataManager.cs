using Zoqa.Engine;

namespace GameFrame;

/// <summary>Standard data manager, which saves its record as compressed JSON.</summary>
public abstract class DataManager<TData> : DataManagerBase where TData : class, new()
{
    /// <summary>Start of every saved JSON, before the name of the manager that owns the record.</summary>
    const string HeaderStart = "{\"recordOf\":";

    /// <summary>The current record. It has default values until a saved one has been loaded.</summary>
    public TData data = new();

    /// <summary>Whether the record is saved compressed instead of as plain JSON. Both forms can be read.</summary>
    protected virtual bool IsCompressed => true;

    public override void OnInit() => UpdataData();

    /// <summary>Start of this manager's JSON. It prevents the manager from loading the record of another one.</summary>
    string Header => $"{HeaderStart}\"{DataKey}\"";

    public override void OnSave()
    {
        var json = Json.ToJson(data);
        json = Header + (json == "{}" ? "" : ",") + json[1..];
        SaveLocalData(IsCompressed ? ZipHelper.GZipCompressString(json) : json);
    }

    public override void OnRelease()
    {
    }

    public override bool UpdateDataCallBack(string text)
    {
        if (text != "")
        {
            if (Read(text) is not { } loaded)
                return false;
            data = loaded;
        }
        // An exception in OnLoaded must not make the record count as damaged.
        Safely.Call(this, static manager => manager.OnLoaded());
        return true;
    }

    public override bool IsValid(string text) => text == "" || Read(text) != null;

    public override string Describe(string text) => text != "" && Read(text) is { } record ? Describe(record) : "";

    protected virtual string Describe(TData record) => "";

    /// <summary>
    /// Called when the record has been loaded, or when there is none yet. Override it to upgrade records of older versions.
    /// </summary>
    protected virtual void OnLoaded()
    {
    }

    /// <summary>
    /// Moves the record out of the account's folder, once. For records that used to be synced and now stay on this computer.
    /// </summary>
    /// <param name="isBetter">Whether the record from the account's folder replaces the current one.</param>
    protected void MoveOutOfAccount(Func<TData, bool> isBetter)
    {
        var path = EncryptedFileStore.PathOf(DataKey, autoSync: true);
        var synced = default(TData);
        if (IsLocked || path == EncryptedFileStore.PathOf(DataKey, autoSync: false))
            return;
        EncryptedFileStore.Read(path, text => text == "" || (synced = Read(text)) != null);
        if (synced == null)
            return;
        if (isBetter(synced))
            data = synced;
        // Both changes are written together, so that a power cut cannot lose or duplicate the record.
        OnSave();
        SaveQueue.Add(path, []);
    }

    TData? Read(string text)
    {
        var json = ZipHelper.GZipDecompressString(text);
        // The first versions of the game wrote no header.
        var hasHeader = json.StartsWith(HeaderStart, StringComparison.Ordinal);
        var isOwnRecord = !hasHeader || json.StartsWith(Header, StringComparison.Ordinal);
        return isOwnRecord ? Json.ToObject<TData>(json) : null;
    }
}
