using Zoqa.Engine.Assets;

namespace Zoqa.Config;

/// <summary>Lists what this build contains in addition to the base.</summary>
public sealed class ResRecordAssetTool
{
    /// <summary>Names of the table sets, as in <see cref="ProcessConst.ConfigResType"/>.</summary>
    public List<string> configResTypes = [];

    /// <summary>Names of the backgrounds that an online parameter can choose for the first city.</summary>
    public List<string> legBgNameList = [];
}

public static class ResRecordAssetToolCreate
{
    /// <summary>The list of this build; null if there is none.</summary>
    public static ResRecordAssetTool? I =>
        BundleStore.Content.Open(AssetPath.Bundle(nameof(ResRecordAssetTool)))?.Load<TextAsset>(nameof(ResRecordAssetTool)) is { } asset
            ? Json.ToObject<ResRecordAssetTool>(asset.Text)
            : null;
}
