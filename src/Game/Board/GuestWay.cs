using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>
/// Plays the special animations of some guests, such as an angel who floats. The table of guests names the clips.
/// </summary>
public sealed class GuestWay : ClipPlayer
{
    string clip = "";

    public override AnimationClip? Find(string? name = null) =>
        (name ?? clip) is not "" and var path ? BundleStore.Content.Load<AnimationClip>(AssetPath.Clip(path)) : null;

    /// <returns>Whether the guest has a special animation for this mood.</returns>
    public bool Show(int guest, bool isHappy)
    {
        var row = Tables.dicCharacterImg.GetValueOrDefault(guest);
        clip = (isHappy ? row?.happyClip : row?.idleClip) ?? "";
        Play();
        return clip != "";
    }
}
