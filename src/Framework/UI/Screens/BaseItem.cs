using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>Part of a screen with its own code, such as the cell of a list.</summary>
public abstract class BaseItem : UIObject
{
    /// <summary>Creates the objects from the template that has the name of this class.</summary>
    public void Instantiate(Transform parent) =>
        initGameObject(BundleStore.Content.Load<Template>(AssetPath.Template("UI/Items/" + GetType().Name)).Instantiate(parent));

    /// <summary>Creates the objects as a copy of a template, with the same position below the new parent.</summary>
    public void Instantiate(GameObject template, Transform parent) => initGameObject(template.Clone(parent));

    /// <inheritdoc cref="Instantiate(GameObject, Transform)"/>
    public void Instantiate(IUIoutlet template, Transform parent) => Instantiate(template.MgameObject, parent);

    /// <summary>Uses an object that already exists on the screen.</summary>
    public void InstantiateNoNewItem(GameObject existing) => initGameObject(existing);

    public override void Dispose()
    {
        gameObject?.Destroy();
        base.Dispose();
    }
}
