/*
 * Checks the scaling of panels and the flight of coins, above all when one effect is interrupted
 * by another. Each test starts effects on bare game objects, steps a world at 60 frames per second
 * with RunFor, and compares the order of the callbacks and the final positions or sizes.
 */
using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Tests.Flow;

public sealed class EffectTests
{
    readonly World world = new();
    readonly List<string> calls = [];

    [Fact]
    public void Interrupted_panel_gets_its_full_size_immediately()
    {
        var (first, second) = (new GameObject("first"), new GameObject("second"));

        UtilityMathHelper.UI_scaleHide(first, () => calls.Add("hidden"), false);
        RunFor(0.1);
        // Starting a new effect ends the one in progress within the same call: its callback runs,
        // and its panel is back at full size although it was being hidden.
        UtilityMathHelper.UI_scaleShow(second, () => calls.Add("shown"), false);
        Assert.Equal(["hidden"], calls);
        Assert.Equal((Vector3.One, Vector3.Zero), (first.Transform.LocalScale, second.Transform.LocalScale));

        RunFor(0.3);
        Assert.Equal(["hidden", "shown"], calls);
        Assert.Equal(Vector3.One, second.Transform.LocalScale);

        // Without a panel the callback still runs, and at once, so callers that wait for it do not
        // get stuck.
        UtilityMathHelper.UI_scaleHide(null, () => calls.Add("nothing to hide"), false);
        Assert.Equal(3, calls.Count);
    }

    [Fact]
    public void Panel_that_follows_an_interrupted_one_also_reports_its_end()
    {
        var (first, next, last) = (new GameObject("first"), new GameObject("next"), new GameObject("last"));
        UtilityMathHelper.UI_scaleHide(first, () => UtilityMathHelper.UI_scaleShow(next, () => calls.Add("next"), false), false);
        // This ends the hiding of the first panel, whose callback starts the next one inside this
        // very call. That one has to be ended as well, or its callback would be lost.
        UtilityMathHelper.UI_scaleShow(last, () => calls.Add("last"), false);
        RunFor(0.3);
        Assert.Equal(["next", "last"], calls);
    }

    [Fact]
    public void Coins_return_to_their_start_after_the_flight()
    {
        var root = GameObject.Rect("coins");
        for (var i = 0; i < 4; i++)
            GameObject.Rect("coin", root.Transform);
        var flight = new FlyCoinAnima(root, new Vector3(5, 5, 0), () => calls.Add("start"), () => calls.Add("end"));

        flight.UpdateStartState(new(1, 0, 0), 3);
        Assert.False(root.Transform.GetChild(3).GameObject.ActiveSelf);
        flight.StartFlyCoin();
        // A second start during the flight is ignored, so "start" is noted once.
        flight.StartFlyCoin();
        RunFor(0.2);
        // During a flight a new start state is ignored too: the fourth coin stays hidden and the
        // others fly on.
        flight.UpdateStartState(new(2, 0, 0), 4);
        Assert.False(root.Transform.GetChild(3).GameObject.ActiveSelf);
        Assert.NotEqual(Vector3.Zero, root.Transform.GetChild(0).LocalPosition);
        RunFor(0.7);

        Assert.Equal(["start", "end"], calls);
        Assert.False(root.ActiveSelf);
        Assert.Equal(Vector3.Zero, root.Transform.GetChild(0).LocalPosition);
    }

    void RunFor(double seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
        {
            world.Step(1 / 60.0);
            world.EndFrame();
        }
    }
}
