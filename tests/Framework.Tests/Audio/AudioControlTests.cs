/*
 * Tests AudioControl, which decides whether a sound may play and which background tune is heard.
 * Each test sends requests, advances time through the inherited frame helpers and compares the
 * audible clips or their volumes. The sounds and their lengths come from the table in AudioTest.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Audio;

public sealed class AudioControlTests : AudioTest
{
    readonly AudioControl control = new();

    [Fact]
    public void Sound_is_not_repeated_too_soon()
    {
        // The first call asks for a gap of 0.2 seconds. A repeat after 0.1 is refused with guid
        // -1, while one after 0.3 is accepted and overlaps the first, as a tick lasts a second.
        Assert.True(control.PlayAudio(Tick, 0.2f));
        RunFrames(1, 0.1);
        Assert.False(control.PlayAudio(Tick, out var guid, 0));
        Assert.Equal(-1, guid);
        Assert.True(control.PlayAudio(Hum, out guid));
        RunFrames(2, 0.1);
        Assert.True(control.PlayAudio(Tick));

        control.StopAudio(guid);
        Assert.Equal("tick tick", Playing);
    }

    [Fact]
    public void Missing_and_inaudible_sounds_are_not_played()
    {
        Assert.False(control.PlayAudio(Missing));
        // A volume of 0.01 counts as inaudible, but only for this voice type, so the song still
        // plays.
        AudioManager.Instance.SetMusicGameVolume(VoiceType.Sound, 0.01f);
        Assert.False(control.PlayAudio(Tick));
        Assert.True(control.PlayAudio(Song));
        RunFrames(2);
        AudioManager.Instance.SetMusicGameVolume(VoiceType.Sound, 0.5f);
        Assert.True(control.PlayAudio(Tick));
        Assert.Equal((0.5f, 1), (GlobalData.SoundGameVolume, GlobalData.MusicGameVolume));
    }

    [Fact]
    public void One_tune_fades_in_while_the_other_fades_out()
    {
        control.PlayBGM(Song);
        RunSeconds(2);
        control.PlayBGM(Song);
        control.PlayBGM(Ballad);
        // Updata is not called in this test, so the fades advance with the frames alone. Six of
        // them leave both tunes near half volume.
        RunFrames(6, Time.MaxDeltaTime);
        Assert.Equal("song ballad", Playing);
        Assert.InRange(VolumeOf("song"), 0.3f, 0.7f);
        Assert.InRange(VolumeOf("ballad"), 0.3f, 0.7f);

        control.PlayBGM(Song);
        control.PlayBGM(Tick);
        RunSeconds(2);
        Assert.Equal("song", Playing);
        Assert.Equal(1, VolumeOf("song"));
        control.StopBGM();
        RunSeconds(2);
        Assert.Equal("", Playing);
    }

    [Fact]
    public void Next_tune_follows_after_two_rounds()
    {
        foreach (var (minutes, tune) in new[] { (0, "song"), (1, "song"), (1, "ballad"), (1, "ballad"), (1, "song") })
        {
            // Repeating the same request does not restart the list. A song round is 60 seconds, so
            // the tune changes after minutes 2 and 4, and the list wraps round to the song.
            control.PlayBGM(Song, Ballad);
            control.Updata(60 * minutes, 60 * minutes);
            RunSeconds(2);
            Assert.Equal(tune, Playing);
        }
    }
}
