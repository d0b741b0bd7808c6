namespace GameFrame;

/// <summary>The usual data manager: one record, saved as compressed JSON.</summary>
public abstract class DataManager<TData> : DataManagerBase where TData : class, new()
{
    /// <summary>The record; a new one until a saved one is loaded.</summary>
    public TData data = new();

    /// <summary>Some records are stored as plain JSON. Both forms are read.</summary>
    protected virtual bool IsCompressed => true;

    public override void OnInit() => UpdataData();

    /// <summary>The first member of the stored JSON: no manager takes the record of another one for its own.</summary>
    string Name => $"{{\"recordOf\":\"{DataKey}\"";

    public override void OnSave()
    {
        var json = Json.ToJson(data);
        json = Name + (json == "{}" ? "" : ",") + json[1..];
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
        // A mistake in mending must not make the record count as damaged.
        Safely.Call(this, static manager => manager.OnLoaded());
        return true;
    }

    public override bool Understands(string text) => text == "" || Read(text) != null;

    public override string Describe(string text) => text != "" && Read(text) is { } record ? Describe(record) : "";

    protected virtual string Describe(TData record) => "";

    /// <summary>The record was loaded, or there is none yet: the place to mend what older versions of it lack.</summary>
    protected virtual void OnLoaded()
    {
    }

    /// <summary>For a record that stays on this machine now and once followed the account: takes what lies there, once.</summary>
    /// <param name="isBetter">Whether that takes the place of the record here.</param>
    protected void TakeOver(Func<TData, bool> isBetter)
    {
        var (path, before) = (EncryptedFileStore.PathOf(DataKey, autoSync: true), default(TData));
        if (IsLocked || path == EncryptedFileStore.PathOf(DataKey, autoSync: false))
            return;
        EncryptedFileStore.Read(path, text => text == "" || (before = Read(text)) != null);
        if (before == null)
            return;
        if (isBetter(before))
            data = before;
        // As one: a power cut leaves it there or here.
        OnSave();
        SaveQueue.Add(path, []);
    }

    TData? Read(string text)
    {
        var json = ZipHelper.GZipDecompressString(text);
        // The first versions wrote no name.
        var isOther = json.StartsWith(Name[..12], StringComparison.Ordinal) && !json.StartsWith(Name, StringComparison.Ordinal);
        return isOther ? null : Json.ToObject<TData>(json);
    }
}
