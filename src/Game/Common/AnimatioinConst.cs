/*
 * Collects animation durations, plus one height in world units, as compile-time constants. Some
 * forward the constants of PageSlider, CoinEffect and CoinFlyEffect, so those values have to be
 * changed in these classes and not here.
 */
namespace Zoqa;

/// <summary>Durations of animations, in seconds.</summary>
public static class AnimatioinConst
{
    public const float IllustrateTabSwitchAniTime = PageSlider.TurnTime;
    public const float ContainerItemUpAniTime = 0.2f;
    public const float ContainerItemDownAniTime = 0.2f;
    public const float ContainerShockAniTime = 0.05f;
    public const float AddCoinEffectAniTime = CoinEffect.RiseTime;

    /// <summary>Distance by which coins rise above the place where the player gets them, in world units.</summary>
    public const float AddCoinUpHeight = CoinEffect.Height;
    public const float FlyCoinMoveAniTime = CoinFlyEffect.FlightTime;
    public const float ItemMoveAniTime = 0.5f;
    /// <summary>
    /// About 0.083 seconds, a sixth of ItemMoveAniTime. The f suffix matters, because 1 / 12 in
    /// integers would be 0.
    /// </summary>
    public const float ItemMoveDelayTime = 1 / 12f;
    public const float ItemMergeSpawnAniTime = 0.2f;
    public const float SupplementAniTime = 0.5f;
    public const float SupplementDelayItemTime = 0.1f;
    public const float EliminateAniTime = 0.12f;
    public const float PreferInfoTabAniTime = 0.5f;
    public const float AvatarInfoTabAniTime = 0.5f;
    public const float CityEventLevelRouteAniTime = 0.3f;
    public const float ScaleAniTime = 0.15f;
    public const float SpawnCardDelayTime = 0.1f;
    public const float SpawnCardMoveTime = 0.5f;
    public const float StackCardUpAniTime = 0.2f;
    /// <summary>
    /// Separate from ContainerShockAniTime, though equal to it, so changing one leaves the other as
    /// it is.
    /// </summary>
    public const float StackContainerShockAniTime = 0.05f;
    public const float StackCardMergeInterval = 0.05f;
}
