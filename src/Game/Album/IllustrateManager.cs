namespace Zoqa.Album;

public sealed class IllustrateData
{
    /// <summary>Number of a city. The player has received the coins for all drinks of this city and of those before it.</summary>
    public int receiveRewardLevelIndex;

    /// <summary>Drinks of later cities for which the player has received the coins.</summary>
    public List<int> receiveRewardMilkTeaIdList = [];

    /// <summary>Drinks of the Moon Fair for which the player has received the coins.</summary>
    public List<int> receiveRewardMilkTeaIdList_MidA = [];

    /// <summary>Drinks of Christmas for which the player has received the coins.</summary>
    public List<int> receiveRewardMilkTeaIdList_ChriA = [];

    public int ChristmasLevelIndex;

    /// <summary>1 if the player has ever played a Christmas level.</summary>
    public int haveEnterChristmasLevel;

    /// <summary>Dancers for which the player has received the coins.</summary>
    public List<int> receiveRewardRoleIdList = [];

    /// <summary>Numbers of the cities whose postcards the player has read.</summary>
    public List<int> visitedCityLevelList = [];

    /// <summary>Drinks of the fairs and of the rooftop for which the player has received the coins.</summary>
    public List<int> receiveRewardMilkTeaIdList_CityE = [], receiveRewardMilkTeaIdList_Stack = [];

    /// <summary>Stops of fairs whose postcards the player has read.</summary>
    public List<int> visitedCityELevelList = [];

    /// <summary>
    /// All drinks of events that the player has known, with ids that include the mode, and all guests that the player has met.
    /// They stay in the album when an event starts again.
    /// </summary>
    public List<int> metMilkTeaIdList = [], metCharacterIdList = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class IllustrateManager : DataManager<IllustrateData>;
