/*
 * Gives names to the sound numbers that callers pass on to be played, as ChristmasTreeUI does with
 * decorate through AudioControl.PlayAudio. Music and short sounds share one series of numbers. The
 * list is not in numerical order and has gaps, so search all of it before adding a number: the
 * compiler accepts two names with the same value.
 */
namespace Zoqa;

/// <summary>Numbers of the sounds that the code plays.</summary>
public static class AudioDefine
{
    public const int bgm_home = 1001;
    public const int bgm_game = 1002;
    public const int bgm_game_cityEvent = 1034;
    public const int bgm_sd = 1041;
    public const int bgm_moon = 1042;
    public const int bubbling = 1003;
    public const int deal = 1004;
    public const int move = 1005;
    public const int remove = 1006;
    public const int bubbletea = 1007;
    public const int character = 1008;
    /// <summary>
    /// Taken from AudioControl, so the number has to be changed there.
    /// </summary>
    public const int click = AudioControl.Click;
    public const int dailyorder = 1010;
    public const int ingredient = 1011;
    public const int litter = 1012;
    public const int magnet = 1013;
    public const int neworder = 1014;
    public const int putdown = 1015;
    public const int sort = 1016;
    public const int trashclose = 1017;
    public const int trashopen = 1018;
    public const int wrongClick = 1019;
    public const int StartCar = 1021;
    /// <summary>
    /// Numbered before StartCar, although it is listed after it.
    /// </summary>
    public const int CarMove = 1020;
    public const int CharacterMove = 1022;
    public const int CoinFly = 1023;
    public const int CharacterExit = 1024;
    /// <summary>
    /// This and uiclose repeat the default sounds of BaseUI, so a change there carries over to
    /// users of these names.
    /// </summary>
    public const int uiopen = BaseUI.DefaultOpenSound;
    public const int uiclose = BaseUI.DefaultCloseSound;
    public const int toggle = 1027;
    public const int star = 1028;
    public const int flutter = 1029;
    public const int rewardsmall = 1030;
    public const int rewardmedium = 1031;
    public const int rewardlarge = 1032;
    public const int unlock = 1033;
    /// <summary>
    /// Not next to toggle, which is 1027, so neither can be calculated from the other.
    /// </summary>
    public const int toggleoff = 1043;
    public const int bgm_party = 1044;
    public const int bgm_counting = 1045;
    public const int bgm_rooftop = 1046;
    public const int bgm_album = 1051;
    public const int shake = 1052;
    public const int newfriend = 1053;
    public const int letter = 1055;
    public const int page = 1056;
    public const int dice = 1057;
    public const int hop = 1058;
    public const int sock = 1059;
    public const int stick = 1060;
    public const int lantern = 1061;
    public const int decorate = 1062;
    public const int tower = 1063;
    public const int lost = 1067;
}
