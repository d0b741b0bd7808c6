namespace Zoqa.Profile;

/// <summary>What the player's card says. Places and drinks are numbered with their mode.</summary>
public sealed class PersonalInfoData
{
    public int cityBgId;
    public string playerNameId = "";

    /// <summary>The name of an account elsewhere.</summary>
    public string playerWxName = "";

    /// <summary>The title that he wears; empty for none.</summary>
    public string tileNameId = "";
    public int avatarId;
    public int characterId;
    public int avatarFrameId;

    /// <summary>Below 1 for an empty place.</summary>
    public int[] preferMilkTeaIds = new int[PersonalInfoControl.FavouriteDrinks];

    /// <summary>Titles and frames that do not lie in the stock yet.</summary>
    public List<int> getTileNameIdList = [];

    /// <inheritdoc cref="getTileNameIdList"/>
    public List<int> getAvatarFrameIdList = [];

    /// <summary>New names that were drawn on the day of the timestamp.</summary>
    public int changeNameTimes;

    /// <inheritdoc cref="changeNameTimes"/>
    public long lastChangeNameTimeSpan;
}

[ModelRegister(ModelRegister.Game)]
public sealed class PersonalInfoDataManager : DataManager<PersonalInfoData>
{
    protected override void OnLoaded()
    {
        if (data.preferMilkTeaIds is not { Length: PersonalInfoControl.FavouriteDrinks })
            data.preferMilkTeaIds = new int[PersonalInfoControl.FavouriteDrinks];
    }
}
