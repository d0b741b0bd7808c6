/*
 * Checks how EffectModule creates, places, sorts and ends effects. The constructor registers the
 * templates first and then passes in a table whose rows refer to them by name, so the two lists
 * must be changed together. The tests show an effect by its id in the table, let frames or seconds
 * pass and look it up with the number that Show returned; Get gives null once the effect has
 * ended.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;
using Zoqa.Framework.Tests.UI;

namespace Zoqa.Framework.Tests.Effects;

public sealed class EffectModuleTests : ScreenTest
{
    /// <summary>
    /// Lost has a row in the table but no template, and Unknown has not even a row, which gives two
    /// different errors.
    /// </summary>
    const int Stars = 1, Lasting = 2, Bird = 3, Rope = 4, Cloud = 5, Lost = 6, Unknown = 7;

    readonly EffectModule module = GameFrameEntry.GetModule<EffectModule>();

    public EffectModuleTests()
    {
        // The templates share one shape: a sprite with order 3 and a nested canvas with order 2.
        // The sorting test relies on both numbers.
        foreach (var path in (string[])["Effect/UI/Stars", "Effect/Fly/Bird", "Effect/Line/Rope", "Effect/Scene/Cloud"])
            AddTemplate(path, $"""
                <object name="{Path.GetFileName(path)}">
                  <SpriteRenderer sortingOrder="3"/>
                  <rect name="page"><Canvas overrideSorting="true" sortingOrder="2"/></rect>
                </object>
                """);
        StartScreens();
        GameFrameEntry.Initialize(module);
        // A row without a type becomes a UIEffect, and one without a duration stays until it is
        // closed.
        module.SetEffectData(new EffectData[]
        {
            new() { id = Stars, res = "Stars", duration = 1 },
            new() { id = Lasting, res = "Stars" },
            new() { id = Bird, type = (int)EffectType.Fly, res = "Bird", duration = 9 },
            new() { id = Rope, type = (int)EffectType.Line, res = "Rope" },
            new() { id = Cloud, type = (int)EffectType.Scene, res = "Cloud" },
            new() { id = Lost, res = "Lost" },
        }.ToDictionary(static row => row.id));
    }

    [Fact]
    public void Effect_ends_after_its_duration_or_when_closed()
    {
        var (stars, lasting, lost) = (module.Show(Stars), module.Show(Lasting), module.Show(Lost));
        RunFrames(3);
        Assert.IsType<UIEffect>(module.Get(stars));
        Assert.Equal((1, 0), (module.GetEffectDuration(stars), module.GetEffectDuration(lasting)));
        Assert.Null(module.Get(lost));
        RunSeconds(2);
        Assert.Null(module.Get(stars));

        var shown = module.Get(lasting)!.gameObject;
        Assert.True(shown.Exists());
        module.Close(lasting);
        Assert.False(shown.Exists());
        Assert.Equal(0, module.Show(Unknown));
        Assert.Equal(2, Errors.Count(static error => error.Contains("effect/ui/lost") || error.Contains("未找到ID[7]为的特效")));

        // Closes the effect in the same frame, and no object may turn up afterwards. The search by
        // name works only because both earlier effects are gone, as Lasting uses the same
        // template.
        module.Close(module.Show(Stars));
        RunFrames(3);
        Assert.Null(GameObject.Find("Stars"));
    }

    [Fact]
    public void Flying_effect_ends_when_it_arrives()
    {
        // The duration of 1 passed here overrides the 9 in the table; otherwise the bird would
        // still be flying after two seconds.
        var bird = module.Get(module.Show(Bird, target: new(3, 0, 0), duration: 1))!;
        var from = new GameObject("from");
        from.Transform.Position = new(0, 1, 0);
        var rope = module.Get(module.Show(Rope, target: new(0, 3.56f, 0), parent: from.Transform))!;
        RunSeconds(1);
        Assert.InRange(bird.gameObject!.Transform.Position.X, 1.5f, 3);
        // A turn of -90 degrees points the upward axis of the bird to the right, towards its
        // target.
        Assert.Equal(-90, bird.gameObject.Transform.LocalEulerAngles.Z, 2);
        Assert.Equal(1, rope.gameObject!.Transform.Position.Y, 4);
        // The rope starts at its parent, at height 1, and the target is 2.56 higher. Its local
        // point 256 has to land there: 1 + 256 * 0.01 = 3.56.
        Assert.Equal(3.56f, rope.gameObject.Transform.TransformPoint(new(0, 256, 0)).Y, 4);
        RunSeconds(1);
        Assert.Null(module.Get(bird.UID));
        Assert.True(rope.gameObject.Exists());
    }

    /// <summary>
    /// The sprite gets the order itself and the nested canvas adds its own 2: 5 gives 5 and 7. With
    /// -1 the order is one above the parent canvas, 40 + 1 = 41, hence 41 and 43. With -9999 the
    /// template keeps its 3 and 2.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 7)]
    [InlineData(-1, 41, 43)]
    [InlineData(-9999, 3, 2)]
    public void Effect_is_drawn_directly_above_its_canvas_by_default(int order, int sprite, int page)
    {
        var canvas = GameObject.Rect("canvas", Screens.UIRoot).AddComponent<Canvas>();
        (canvas.OverrideSorting, canvas.SortingOrder) = (true, 40);
        var effect = module.Get(module.Show(Lasting, parent: canvas.Transform, sortingLayer: 0, sortingOrder: order))!;
        RunFrames(3);
        Assert.Equal([sprite, page], effect.gameObject!.GetComponentsInChildren<Renderer>().Select(static renderer => renderer.SortingOrder));
    }

    [Fact]
    public void World_effects_are_kept_when_the_scene_changes()
    {
        var cloud = module.CreateEffect<BaseEffect>(Cloud)!;
        RunFrames(3);
        Assert.True(cloud.gameObject!.Transform.Parent!.GameObject.Persistent);
        // The row of Stars makes a UIEffect, so asking for another type has to throw instead of
        // returning null.
        Assert.Throws<InvalidCastException>(() => module.CreateEffect<FlyEffect>(Stars));
    }
}
