using Zoqa.Engine.Assets;

namespace Zoqa.Config;

/// <summary>What a build contains beyond the base.</summary>
public sealed class ResRecordAssetTool
{
    /// <summary>Table sets, by the names of <see cref="ProcessConst.ConfigResType"/>.</summary>
    public List<string> configResTypes = [];

    /// <summary>Backgrounds that an online parameter may choose for the first city.</summary>
    public List<string> legBgNameList = [];
}

public static class ResRecordAssetToolCreate
{
    /// <summary>Null when the build has no such record.</summary>
    public static ResRecordAssetTool? I =>
        BundleStore.Content.Open(AssetPath.Bundle(nameof(ResRecordAssetTool)))?.Load<TextAsset>(nameof(ResRecordAssetTool)) is { } asset
            ? Json.ToObject<ResRecordAssetTool>(asset.Text)
            : null;
}
