using Zoqa.Engine.Assets;

namespace Zoqa.Ads;

/// <summary>Chooses the test group of the player, which the device remembers.</summary>
public static class ABTestRunTime
{
    static ABMappingData? mapping;

    /// <summary>Groups and rules from "Config/ABMapping". If there are none, no player has a group.</summary>
    public static ABMappingData mappingData { get => mapping ??= Read(); set => mapping = value; }

    /// <summary>Returns the player's group. Players of the previous version may join another one.</summary>
    public static ChannelID SetAB()
    {
        var known = (ChannelID)SdkBridge.Call<int>("getAppChannelId");
        var mapping = mappingData.mappingItemDatas;
        if (SdkBridge.Call<bool>("isInstallVersion") || mapping.Count == 0)
            return Validate(known);
        // With a rule for players without a group, all players join the group of the first rule.
        if (mapping.Any(static item => item.from == ChannelID.None))
        {
            Save(ChannelID.None);
            return mapping[0].to;
        }
        foreach (var (from, to) in mapping)
            if (from == known)
                return Save(to);
        return Validate(known);
    }

    static ABMappingData Read() => Json.ToObject<ABMappingData>(BundleStore.Content.Load<TextAsset>("Config/ABMapping").Text) ?? new([], []);

    static ChannelID Validate(ChannelID channel)
    {
        if (channel == ChannelID.None || mappingData.currentABelements.Contains(channel))
            return channel;
        CLog.Warning($"There is no group {channel} in this version");
        return Save(ChannelID.None);
    }

    /// <summary>Makes the device remember a group, and returns it.</summary>
    static ChannelID Save(ChannelID channel)
    {
        SdkBridge.Call("setAppChannelId", (int)channel);
        return channel;
    }
}
