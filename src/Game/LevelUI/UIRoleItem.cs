using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

public enum UIRoleItemState { Idel, Happy, Special1 }

/// <summary>A guest on a screen, with a face that shows the mood.</summary>
public sealed class UIRoleItem : BaseItem
{
    public int RoleID { get; set; }

    public UIRoleItemState state { get; set; }

    /// <summary>Whether the guest breathes and blinks.</summary>
    public bool IsAnimated { get; init; }

    /// <summary>Shows the guest <see cref="RoleID"/> in the mood <see cref="state"/>. An unknown guest changes nothing.</summary>
    public void RefreshRoleID()
    {
        if (Tables.dicCharacterImg.GetValueOrDefault(RoleID) is not { } row)
            return;
        var mood = row.Body + state switch { UIRoleItemState.Happy => "_hp", UIRoleItemState.Special1 => "_sp1", _ => "_idle" };
        Show("role_body", row.Body);
        Show("role_face", mood);
        if (!IsAnimated)
            return;
        Show("role_blink", state == UIRoleItemState.Idel ? row.Body + "_blink" : mood);
        gameObject.GetComponent<Animation>()!.Play();
        gameObject.GetComponent<GuestWay>()!.Show(RoleID, state == UIRoleItemState.Happy);
    }

    protected override void Awake() => RefreshRoleID();

    void Show(string image, string sprite) => Get<Image>(image).Sprite = BundleStore.Content.Sprite("Character/" + sprite);
}
