namespace Zoqa.Album;

/// <summary>A button for an outfit of a guest.</summary>
public sealed class CharSkinIllustreateItem : BaseItem
{
    public Action<CharSkinIllustreateItem>? onClick { get; set; }

    public override void Dispose()
    {
        base.Dispose();
        onClick = null;
    }

    protected override void Awake() => gameObject.AddClick(() => onClick?.Invoke(this));
}
