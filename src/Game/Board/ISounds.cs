using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Board;

/// <summary>What can be heard at the counter, by the numbers of the sounds.</summary>
public enum BoardSound
{
    Deal = 1004,
    Move = 1005,
    Remove = 1006,
    Character = 1008,
    Click = 1009,
    Ingredient = 1011,
    Litter = 1012,
    Magnet = 1013,
    PutDown = 1015,
    Sort = 1016,
    TrashClose = 1017,
    TrashOpen = 1018,
    Wrong = 1019,
    Enter = 1022,
    Coins = 1023,
    Leave = 1024,
    Unlock = 1033,
}

public interface ISounds
{
    static ISounds Current { get; set; } = new Clips();

    /// <param name="coolDown">The sound stays silent when it was played less than so many seconds ago.</param>
    void Play(BoardSound sound, float coolDown = 0.05f);

    /// <summary>Plays the sounds of the content as they are.</summary>
    sealed class Clips : ISounds
    {
        readonly Dictionary<BoardSound, (AudioClip Clip, double Last)> played = [];

        public void Play(BoardSound sound, float coolDown)
        {
            if (!played.TryGetValue(sound, out var known))
                known = (BundleStore.Content.Load<AudioClip>(AssetPath.Sound("once/" + sound)), double.MinValue);
            if (Time.UnscaledNow - known.Last < coolDown)
                return;
            played[sound] = known with { Last = Time.UnscaledNow };
            Audio.PlayOnce(known.Clip);
        }
    }
}
