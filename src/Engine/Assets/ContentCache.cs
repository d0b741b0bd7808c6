namespace Zoqa.Engine.Assets;

/// <summary>
/// A value that is created from the game's content when it is first needed, and again after newer content has been installed.
/// </summary>
public sealed class ContentCache<T>(Func<T> create) where T : class
{
    BundleStore? source;
    T? value;

    public T Value
    {
        get
        {
            if (source != BundleStore.Content)
            {
                value = create();
                source = BundleStore.Content;
            }
            return value!;
        }
    }
}
