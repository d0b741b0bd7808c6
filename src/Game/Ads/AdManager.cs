namespace Zoqa.Ads;

/// <summary>Number of pictures that the player has shared for a reward in one day, and the time of the last one.</summary>
public sealed class AdData
{
    public int videoToShareTimes;

    /// <inheritdoc cref="videoToShareTimes"/>
    public long lastRestVTSTimespan;
}

[ModelRegister(ModelRegister.Game, false)]
public sealed class AdManager : DataManager<AdData>
{
    public override void UpdataData()
    {
        base.UpdataData();
        MoveOutOfAccount(before => before.lastRestVTSTimespan > data.lastRestVTSTimespan);
    }
}
