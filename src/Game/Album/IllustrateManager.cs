namespace Zoqa.Album;

public sealed class IllustrateData
{
    /// <summary>The coins for all drinks up to this city were taken; their drinks are not listed any more.</summary>
    public int receiveRewardLevelIndex;

    /// <summary>Drinks of the cities whose coins were taken.</summary>
    public List<int> receiveRewardMilkTeaIdList = [];

    /// <summary>The same for drinks of the Moon Fair.</summary>
    public List<int> receiveRewardMilkTeaIdList_MidA = [];

    /// <summary>Drinks of Christmas whose coins were taken.</summary>
    public List<int> receiveRewardMilkTeaIdList_ChriA = [];

    public int ChristmasLevelIndex;

    /// <summary>1 when the player has been there.</summary>
    public int haveEnterChristmasLevel;

    /// <summary>Dancers whose coins were taken.</summary>
    public List<int> receiveRewardRoleIdList = [];

    /// <summary>The numbers of the cities whose postcards were read.</summary>
    public List<int> visitedCityLevelList = [];

    /// <summary>Drinks of the fairs and of the roof whose coins were taken.</summary>
    public List<int> receiveRewardMilkTeaIdList_CityE = [], receiveRewardMilkTeaIdList_Stack = [];

    /// <summary>Places of fairs whose postcards were read.</summary>
    public List<int> visitedCityELevelList = [];

    /// <summary>Drinks of events, with their modes, and guests that were ever met. They stay in the album when an event begins anew.</summary>
    public List<int> metMilkTeaIdList = [], metCharacterIdList = [];

    /// <summary>Nobody reads it any more, but players have it.</summary>
    public List<int> seenCharacterIdList = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class IllustrateManager : DataManager<IllustrateData>;
