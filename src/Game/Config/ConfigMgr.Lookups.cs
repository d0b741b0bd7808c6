namespace Zoqa.Config;

// Finds rows by key, and lists related rows. If a row is missing, the result is null or empty, and most methods log it.
public sealed partial class ConfigMgr
{
    /// <summary>Position of the seventh tray in <see cref="BoxStateConfig.initBoxState"/>, whose price scales rewards.</summary>
    const int ReferenceSlot = 6;

    public CityConfig? GetCityConfigById(int id) => Find(dicCity, id, "获取城市配置失败: {0}", isError: false);

    public int[]? GetMilkTeaArrayByCityId(int id) => Find(dicCity, id, "{0} 对应的城市配置不存在")?.milkTeaId;

    public CharacterImgConfig? GetCharacterConfigByID(int id) =>
        Find(dicCharacterImg, id, "获取角色配置失败,id: {0} in GetCharacterConfigByID");

    public FormulationConfig? GetFormulationConfigById(int id) => Find(dicFormulation, id, "获取配料配置失败: {0}");

    public StackLevelConfig? GetStackLevelConfigById(int id) => dicStackLevel.GetValueOrDefault(id);

    public StackContainerConfig? GetStackContainerConfigById(int id) => Find(dicStackContainer, id, "获取叠高活动容器配置失败: {0}");

    public StackMilkTeaConfig? GetStackMilkTeaConfigByID(int id) => Find(dicStackMilkTea, id, "获取 {0} 叠高奶茶配置失败");

    public CoinActivityConfig? GetCoinActivityConfig(int mergeValue) => Find(dicCoinActivity, mergeValue, "无法获取合成值为: {0} 的配置");

    public CoinActivityContainerConfig? GetContainerConfig(string id) => dicCoinActivityContainer.GetValueOrDefault(id);

    public CityEventConfig? GetCityEventConfigByID(string id) => Find(dicCityEvent, id, "无法获取{0} 城市事件的配置");

    public QuestConfig? GetQuestConfigByID(string id) => Find(dicQuest, id, "无法获取 {0} 的任务配置");

    public IReadOnlyCollection<MilkTeaConfig> GetAllMilkTeaConfigList_Main() => dicMilkTea.Values;

    /// <summary>Finds a city by its number on the journey, which begins with 1.</summary>
    public CityConfig? GetCityConfigByLevel(int level) => GetCityConfigById(cityDic.GetValueOrDefault(level));

    /// <summary>The cities in the order of the journey.</summary>
    public IEnumerable<CityConfig> GetAllCityConfigList() => cityDic.Values.Select(id => dicCity[id]);

    public IReadOnlyCollection<int> GetAllStackMilkTeaIdList() => dicStackMilkTea.Keys;

    public IReadOnlyCollection<CityEventConfig> GetAllCityEventConfigs() => dicCityEvent.Values;

    /// <summary>The guests in the order of the album. Those that are unlocked come first.</summary>
    /// <param name="isHidden">Returns whether to leave out a guest.</param>
    public List<CharacterImgConfig> GetAllCharacterConfig(Func<int, bool> isUnlocked, Func<int, bool> isHidden) =>
    [
        .. dicCharacterImg.Values.Where(row => row.unlockLevel != 0 && !isHidden(row.id))
            .OrderBy(row => !isUnlocked(row.id)).ThenBy(row => row.sortValue),
    ];

    /// <summary>The dancers of the visible stages. Those that the player owns come first.</summary>
    public List<BrandsConfig> GetAllBrandConfig(Func<int, bool> isStageShown, Func<int, bool> isOwned) =>
        [.. dicBrands.Values.Where(row => isStageShown(row.stageType)).OrderBy(row => !isOwned(row.id)).ThenBy(row => row.rankIndex)];

    /// <summary>Ids of the drinks in the rooftop game. Those that are unlocked come first.</summary>
    public List<int> GetAllStackMilkTeaIdListSort(Func<int, bool> isUnlocked) =>
        [.. dicStackMilkTea.Values.OrderBy(row => !isUnlocked(row.id)).ThenBy(row => row.sortValue).Select(row => row.id)];

    /// <summary>The drinks on the menu of a city.</summary>
    public List<MilkTeaConfig>? GetCityMilkTeaConfigList(int cityId) =>
        Find(dicCity, cityId, "无法找到对应: {0} 的配置") is { } city
            ? [.. MenuOf(city).Select(id => Find(dicMilkTea, id, "{0} 对应的配置不存在")).OfType<MilkTeaConfig>()]
            : null;

    /// <summary>The drinks that a stop of a fair adds to the earlier ones.</summary>
    public List<MilkTeaConfig> GetCityMilkTeaConfigList(CityEventLevelConfig level)
    {
        var before = dicCityEventLevel.Values.FirstOrDefault(other => other.eventID == level.eventID && other.level == level.level - 1);
        var firstGrade = before?.passLevelGrade ?? 0;
        return
        [
            .. dicCityEventMilkTea.Values
                .Where(milk => milk.eventID == level.eventID && milk.rankIndex >= firstGrade && milk.rankIndex < level.passLevelGrade)
                .Select(milk => new MilkTeaConfig { imgName = milk.imgName, name = milk.name }),
        ];
    }

    public List<QuestConfig> GetAllQuestListByCityEventID(string eventId) =>
        [.. (GetCityEventConfigByID(eventId)?.QuestList ?? []).Select(GetQuestConfigByID).OfType<QuestConfig>()];

    /// <summary>Item and count of the reward for a stop of a fair; -1 and -1 if there is none.</summary>
    public (int Item, int Count) GetPassLevelReward(int eventId, int level)
    {
        if (Find(dicCityEventLevel, $"{eventId}0{level}".ToInt(), "获取城市事件关卡配置失败, {0}")?.passReward.Split('_') is [var item, var count])
            return (item.ToInt(), count.ToInt());
        return (-1, -1);
    }

    /// <summary>
    /// Draws a coin for the counting table, by the weights that apply to its best coin. Returns 0 if there are no weights.
    /// </summary>
    public int GetItemIdByWeight(int mergeValue)
    {
        var weights = GetCoinActivityConfig(mergeValue)?.WeightArray ?? [];
        if (weights.Sum() > 0)
            return MathLibUtil.Pow(2, WeightedDraw.Index(weights));
        CLog.Error("无法根据权重随机到对应的ItemId");
        return 0;
    }

    /// <summary>
    /// Values of the coins that are not dealt while the best coin has this value. The two best coins are left out.
    /// </summary>
    public List<int> GetZeroWeightIdList(int mergeValue)
    {
        var weights = GetCoinActivityConfig(mergeValue)?.WeightArray ?? [];
        var places = Math.Min(weights.Length, MathLibUtil.Log2(mergeValue) - 1);
        return [.. Enumerable.Range(0, Math.Max(0, places)).Where(i => weights[i] < 1).Select(i => 1 << i)];
    }

    public List<CoinActivityContainerConfig> GetVideoContainerConfigList() =>
        [.. dicCoinActivityContainer.Values.Where(container => container.UnlockCondition == -1)];

    public List<CoinActivityContainerConfig> GetAllMergeConditionConfig() =>
        [.. dicCoinActivityContainer.Values.Where(container => container.UnlockCondition > 0)];

    /// <summary>Factor by which coin rewards are higher in this city than in the first one.</summary>
    public double GetDailyCoinLevelFactor(int city) =>
        ReferencePrice(city) is > 0 and var price && ReferencePrice(1) is > 0 and var first ? price / first : 1;

    double ReferencePrice(int city) =>
        dicBoxState.GetValueOrDefault(city)?.initBoxState is { Length: > ReferenceSlot } slots ? slots[ReferenceSlot] : 0;

    static T? Find<TKey, T>(Dictionary<TKey, T> table, TKey key, string message, bool isError = true)
        where TKey : notnull
        where T : class
    {
        if (table.TryGetValue(key, out var row))
            return row;
        if (isError)
            CLog.Error(string.Format(message, key));
        else
            CLog.Warning(string.Format(message, key));
        return null;
    }
}
