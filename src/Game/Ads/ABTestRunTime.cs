using Zoqa.Engine.Assets;

namespace Zoqa.Ads;

/// <summary>Decides which variant this player gets. The device keeps his group.</summary>
public static class ABTestRunTime
{
    static ABMappingData? mapping;

    /// <summary>From "Config/ABMapping". Without a test everybody belongs to none.</summary>
    public static ABMappingData mappingData { get => mapping ??= Read(); set => mapping = value; }

    public static ChannelID SetAB()
    {
        var (known, mapping) = ((ChannelID)SdkBridge.Call<int>("getAppChannelId"), mappingData.mappingItemDatas);
        if (SdkBridge.Call<bool>("isInstallVersion") || mapping.Count == 0)
            return Validate(known);
        // Who belonged to no group joins the first one, and so does everybody else then.
        if (mapping.Any(static item => item.from == ChannelID.None))
        {
            Keep(ChannelID.None);
            return mapping[0].to;
        }
        foreach (var (from, to) in mapping)
            if (from == known)
                return Keep(to);
        return Validate(known);
    }

    static ABMappingData Read() => Json.ToObject<ABMappingData>(BundleStore.Content.Load<TextAsset>("Config/ABMapping").Text) ?? new([], []);

    static ChannelID Validate(ChannelID channel)
    {
        if (channel == ChannelID.None || mappingData.currentABelements.Contains(channel))
            return channel;
        CLog.Warning($"There is no group {channel} in this version");
        return Keep(ChannelID.None);
    }

    static ChannelID Keep(ChannelID channel)
    {
        SdkBridge.Call("setAppChannelId", (int)channel);
        return channel;
    }
}
