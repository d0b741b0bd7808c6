/*
 * Tests the ways sounds can be combined: side by side, one after another, or one at a time with
 * the newest request winning. UIAudioManager plays a composite of the given type, and
 * SceneAudioManager ties a sound to a game object. The tests advance frames and compare the
 * audible clips, their volumes and the start and end messages recorded by AudioTest.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Audio;

public sealed class NodeTests : AudioTest
{
    static UIAudioManager Sounds => UIAudioManager.Instance;

    [Fact]
    public void Parallel_sounds_can_be_stopped_by_type_or_one_by_one()
    {
        var guids = Sounds.Play(AudioCompositeType.Parallel, Tick, Hum, Song)!;
        RunFrames(2);
        Assert.Equal("tick hum song", Playing);
        RunSeconds(2);
        Assert.Equal("hum song", Playing);

        // Stopping by type or guid takes effect without another frame. The tick ended by itself
        // after its second, so stopping its guid again adds no second End message.
        Sounds.StopParallelNode((int)VoiceType.Music);
        Assert.Equal("hum", Playing);
        Sounds.StopParallelAudioByGUID(guids[0]);
        Sounds.StopParallelAudioByGUID(guids[1]);
        Assert.Equal("", Playing);
        Assert.Equal(
            [
                $"Start {guids[0]}", $"Start {guids[1]}", $"Start {guids[2]}",
                $"End {guids[0]}", $"End {guids[2]}", $"End {guids[1]}",
            ],
            Messages);
    }

    [Fact]
    public void Sequence_skips_missing_sounds()
    {
        // The hum loops when played in parallel, but in a sequence it makes way for the next sound
        // after a round.
        Sounds.Play(AudioCompositeType.Sequence, Missing, Hum, Missing, Tick);
        RunFrames(2);
        Assert.Equal("hum", Playing);
        // The pause of three seconds outlasts the one-second hum, so the sequence would have moved
        // on if paused time counted.
        Sounds.PauseAll(true);
        RunSeconds(3);
        Sounds.PauseAll(false);
        Assert.Equal("hum", Playing);
        RunFrames(11, Time.MaxDeltaTime);
        Assert.Equal("tick", Playing);
        RunSeconds(2);
        Assert.Equal("", Playing);
    }

    [Fact]
    public void Single_node_plays_only_the_latest_request()
    {
        Sounds.Play(AudioCompositeType.Single, Swell);
        RunSeconds(2);
        // The tick has to wait until the swell has faded out. After five frames the swell is still
        // near half volume and the tick is silent.
        Sounds.Play(AudioCompositeType.Single, Tick);
        RunFrames(5, Time.MaxDeltaTime);
        Assert.Equal("swell", Playing);
        Assert.InRange(VolumeOf("swell"), 0.4f, 0.6f);

        // The third request ends the fade-out immediately.
        Sounds.Play(AudioCompositeType.Single, Hum);
        RunFrames(2);
        Assert.Equal("hum", Playing);
        Sounds.StopSingleNode();
        Assert.Equal("", Playing);
        // Nothing is left to fade out, so this request starts at once, without a frame in between.
        Sounds.Play(AudioCompositeType.Single, Tick);
        Assert.Equal("tick", Playing);
    }

    [Fact]
    public void Fading_sounds_fade_in_and_out()
    {
        Sounds.Play(AudioCompositeType.Parallel, Swell, Wave);
        Assert.Equal(0, VolumeOf("swell"));
        RunFrames(5, Time.MaxDeltaTime);
        Assert.InRange(VolumeOf("swell"), 0.3f, 0.6f);
        // The wave lasts 4 seconds and the swell 5, so the wave dips first, at the end of its
        // round. Ten frames later the swell fades out for good, while the wave returns to full
        // volume.
        RunFrames(30, Time.MaxDeltaTime);
        Assert.Equal(1, VolumeOf("swell"));
        Assert.InRange(VolumeOf("wave"), 0.3f, 0.7f);
        RunFrames(10, Time.MaxDeltaTime);
        Assert.InRange(VolumeOf("swell"), 0.3f, 0.7f);
        RunSeconds(2);
        Assert.Equal("wave", Playing);
        Assert.Equal(1, VolumeOf("wave"));
    }

    [Fact]
    public void Destroying_an_object_stops_its_sounds()
    {
        var car = new GameObject("car");
        SceneAudioManager.Instance.Play(car, Hum);
        RunFrames(2);
        Assert.Equal("hum", Playing);
        car.Destroy();
        RunFrames(2);
        Assert.Equal("", Playing);
        // One Start and one End: destroying the object must not report the end twice.
        Assert.Equal(2, Messages.Count);
    }
}
