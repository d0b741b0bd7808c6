namespace Zoqa.Ads;

/// <summary>The pictures that the player has shared for a reward.</summary>
public sealed class AdData
{
    /// <summary>Number of pictures shared on the day of <see cref="lastRestVTSTimespan"/>.</summary>
    public int videoToShareTimes;

    /// <summary>When the last picture was shared, as a timestamp.</summary>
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
