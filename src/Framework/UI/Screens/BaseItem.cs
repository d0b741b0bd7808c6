using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>A part of a screen with code of its own, such as the cell of a list.</summary>
public abstract class BaseItem : UIObject
{
    /// <summary>Becomes a new object of the template that is called like this class.</summary>
    public void Instantiate(Transform parent) =>
        initGameObject(BundleStore.Content.Load<Template>(AssetPath.Template("UI/Items/" + GetType().Name)).Instantiate(parent));

    /// <summary>Becomes a copy of the template, placed below the parent as the template is below its own.</summary>
    public void Instantiate(GameObject template, Transform parent) => initGameObject(template.Clone(parent));

    /// <inheritdoc cref="Instantiate(GameObject, Transform)"/>
    public void Instantiate(IUIoutlet template, Transform parent) => Instantiate(template.MgameObject, parent);

    /// <summary>Takes over an object that the screen has already.</summary>
    public void InstantiateNoNewItem(GameObject existing) => initGameObject(existing);

    public override void Dispose()
    {
        gameObject?.Destroy();
        base.Dispose();
    }
}
