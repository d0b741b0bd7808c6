/*
 * Lets a developer try volume, vibration and pausing in the running game, by handing the typed
 * arguments to the audio classes. The commands that return text give null on success, and a
 * translated message if a word is unknown or nothing can vibrate.
 */
namespace Zoqa.Common;

/// <summary>Developer commands that change sounds and vibration.</summary>
static class SoundCommands
{
    /// <summary>
    /// Math.Clamp lets NaN through, so NaN becomes 0 first. A volume of 1.5 becomes 1.
    /// </summary>
    [Command(CommandGroup.Start, "Volume of all sounds (0 to 1)")]
    static void Volume(float volume = 1) => AudioManager.Instance.SetGameVolume(float.IsNaN(volume) ? 0 : Math.Clamp(volume, 0, 1));

    [Command(CommandGroup.Start, "Vibration (card, tap or served; strength from 1 to 3, milliseconds)")]
    static string? Vibration(string of = "card", int strength = 3, int milliseconds = 80)
    {
        var audio = AudioControl.I;
        switch (of)
        {
            case "card":
                audio.vibrativeType = strength;
                audio.vibrativeTime = milliseconds;
                break;
            case "tap":
                audio.vibrativeType_click = strength;
                audio.vibrativeTime_click = milliseconds;
                break;
            case "served":
                audio.vibrativeType_comit = strength;
                audio.vibrativeTime_comit = milliseconds;
                break;
            default:
                // Leaves before the sample vibration, so an unknown word changes nothing.
                return ToolText.Translate("'{0}' makes no sense here", of);
        }
        // Plays the new values at once, with the time before the strength. They stay stored even
        // if nothing can vibrate.
        SDKToolManager.VibrateStatic(milliseconds, strength);
        return SDKToolManager.CanVibrate() ? null : ToolText.Translate("Nothing here can vibrate");
    }

    [Command(CommandGroup.Start, "Pause sounds (music, buttons, scene or all; true or false)")]
    static string? HoldSounds(string what = "all", bool isOn = false)
    {
        // One method is wrapped in an Action because C# cannot add two bare method names. "all"
        // then calls music, UIAudioManager and scene in this order.
        Action<bool>? hold = what switch
        {
            "music" => HoldMusic,
            "buttons" => UIAudioManager.Instance.PauseParallerNode,
            "scene" => SceneAudioManager.Instance.PauseAll,
            "all" => HoldMusic + new Action<bool>(UIAudioManager.Instance.PauseAll) + SceneAudioManager.Instance.PauseAll,
            _ => null,
        };
        hold?.Invoke(isOn);
        return hold == null ? ToolText.Translate("'{0}' makes no sense here", what) : null;
    }

    static void HoldMusic(bool isOn)
    {
        if (isOn)
            AudioMonoCtl.I.PauseAllAudio();
        else
            AudioMonoCtl.I.UnPauseAllAudio();
    }
}
