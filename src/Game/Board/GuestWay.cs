using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>How some guests move besides breathing: an angel floats, a rabbit pounds. The table of guests names their clips.</summary>
public sealed class GuestWay : ClipPlayer
{
    string clip = "";

    public override AnimationClip? Find(string? name = null) =>
        (name ?? clip) is not "" and var path ? BundleStore.Content.Load<AnimationClip>(AssetPath.Clip(path)) : null;

    /// <returns>Whether he has a way of his own.</returns>
    public bool Show(int guest, bool isHappy)
    {
        var row = ConfigMgr.Instance.dicCharacterImg.GetValueOrDefault(guest);
        clip = (isHappy ? row?.happyClip : row?.idleClip) ?? "";
        Play();
        return clip != "";
    }
}
