/*
 * Checks how scene objects are pooled and how components show pooled templates under a node. The
 * constructor registers two small templates and starts the framework for each test. The first test
 * drives the pool directly with a plain object, the second goes through AsyncGameObject and
 * AsyncEffectNode and looks only at the node's children.
 */
using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Pools;

namespace Zoqa.Tests.Pools;

public sealed class ScenePoolTests : AssetTest
{
    public ScenePoolTests()
    {
        AddTemplate("Effect/Glow", """<rect name="Glow"/>""");
        AddTemplate("Effect/Rain", """<rect name="Rain"/>""");
        StartFramework();
    }

    [Fact]
    public void The_copy_that_was_returned_last_is_reused_first()
    {
        var application = Application.New();
        var provider = new ProviderObjectPoolManager();
        application.Register(provider);
        provider.Init();
        var pool = App.Make<IObjectPoolManager>();
        var template = new GameObject("Coin");
        App.That = null;

        var (a, b) = (pool.Spawn(template), pool.Spawn(template));
        // With false the copy is not moved under the "Recycle" node, with true it is moved there
        // and deactivated.
        pool.Recycle(a, false);
        pool.Recycle(b, true);
        pool.Recycle(b, true);
        Assert.Equal((null, "Recycle", false), (a.Transform.Parent, b.Transform.Parent!.Name, b.ActiveSelf));

        Assert.Same(b, pool.Spawn(template));
        // Since b is in use again, a is the returned copy that is left. It is destroyed outside
        // the pool, and Spawn must still deliver a living object.
        a.Destroy();
        Assert.True(pool.Spawn(template).Exists());
        // The template itself was never spawned, so returning it must not deactivate it.
        pool.Recycle(template, true);
        Assert.True(template.ActiveSelf);

        pool.PreGenerateItem("Effect/Glow", 3);
        // Frames pass before the count, so it does not depend on the copies being ready when the
        // call returns.
        RunFrames(4);
        Assert.Equal(4, GameObject.Find("Recycle")!.Transform.ChildCount);
    }

    [Fact]
    public void Only_the_last_request_is_shown_while_active()
    {
        var node = new GameObject("Node");
        var shown = node.AddComponent<AsyncGameObject>();
        var ready = new List<string>();

        shown.Setup("Effect/Glow", made => ready.Add(made.Name));
        shown.Setup("Effect/Rain");
        RunFrames(4);
        // The callback came with the request for Glow, yet it runs once, with the Rain that
        // replaced it.
        Assert.Equal(["Rain"], ready);
        Assert.Equal("Rain", Assert.Single(Children(node)));
        AsyncGameObject.RecycleChildren(node);
        Assert.Empty(Children(node));

        var effect = node.AddComponent<AsyncEffectNode>();
        effect.LoadPath = "Effect/Glow";
        // The component joined an active node before it had a path, so the node is switched off
        // and on to activate it with the path set.
        node.SetActive(false);
        node.SetActive(true);
        Assert.Equal("Glow", Assert.Single(Children(node)));
        node.SetActive(false);
        Assert.Empty(Children(node));
    }

    static List<string> Children(GameObject parent) =>
        [.. Enumerable.Range(0, parent.Transform.ChildCount).Select(i => parent.Transform.GetChild(i).Name)];
}
