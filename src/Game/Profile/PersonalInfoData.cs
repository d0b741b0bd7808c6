namespace Zoqa.Profile;

/// <summary>The saved data of the player's card. Ids of places and drinks include their mode.</summary>
public sealed class PersonalInfoData
{
    public int cityBgId;
    public string playerNameId = "";

    /// <summary>The player's name in an external account. Not used by this version.</summary>
    public string playerWxName = "";

    /// <summary>The id of the current title; empty for none.</summary>
    public string tileNameId = "";
    public int avatarId;
    public int characterId;
    public int avatarFrameId;

    /// <summary>The favourite drinks; less than 1 for an empty place.</summary>
    public int[] preferMilkTeaIds = new int[PersonalInfoControl.FavouriteDrinks];

    /// <summary>Titles and frames from older versions, until they are moved to the stock.</summary>
    public List<int> getTileNameIdList = [];

    /// <inheritdoc cref="getTileNameIdList"/>
    public List<int> getAvatarFrameIdList = [];

    /// <summary>Number of random names that the player has bought on the day of <see cref="lastChangeNameTimeSpan"/>.</summary>
    public int changeNameTimes;

    /// <summary>Timestamp of the last purchase of a random name.</summary>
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
