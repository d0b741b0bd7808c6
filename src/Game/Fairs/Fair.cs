namespace Zoqa.Fairs;

/// <summary>
/// The fair of a city: a row of stops, quests, and a story. After the last stop a friend joins the player's guests.
/// </summary>
public sealed class Fair
{
    /// <summary>Added to the number of a fair, this gives the number of its music.</summary>
    const int MusicOffset = 1044;

    /// <summary>The suffix of pictures that show a fair, or one of its stops, before it opens.</summary>
    public const string EveningSuffix = "-dusk";

    readonly CityEventControl fairs;

    internal Fair(CityEventControl fairs, CityEventConfig row)
    {
        this.fairs = fairs;
        Row = row;
        Id = row.EventID.ToInt();
        Stops = StopsOf(Id);
        Menu = [.. Tables.dicCityEventMilkTea.Values.Where(drink => drink.eventID == Id)];
        Quests = [.. Tables.GetAllQuestListByCityEventID(row.EventID).Select(quest => new FairQuest(this, quest))];
        Level = new(this, fairs);
    }

    public int Id { get; }

    public CityEventConfig Row { get; }

    public IReadOnlyList<CityEventLevelConfig> Stops { get; }

    public IReadOnlyList<CityEventMilkTeaConfig> Menu { get; }

    public FairQuest[] Quests { get; }

    public FairLevel Level { get; }

    /// <summary>The player's grade at which the fair opens; -1 if it does not open.</summary>
    public int UnlockGrade => fairs.UnlockGradeOf(Row.EventID);

    public bool IsOpen => UnlockGrade >= 0 && CharacterInfoControl.I.ChaMaxGrade >= UnlockGrade;

    /// <summary>The text that tells the player when the fair opens.</summary>
    public string OpeningHint => UnlockGrade < 0 ? Lang.Text(LangKeyConst.CityEventLock) : Lang.Text("CityEventHomeUI_lockedGrade", UnlockGrade);

    /// <summary>The number of the current stop, from 1. If all stops are passed, it is one more than there are stops.</summary>
    public int Stop => Record.curLevelIndex;

    public bool IsPassed => Stop > Stops.Count;

    public int Tune => MusicOffset + Id;

    public string Picture => "CityEventLevelUI/" + Row.ActivityTexture;

    /// <summary>The picture of the fair before it opens: silhouettes in the evening, with a single light.</summary>
    public string EveningPicture => Picture + EveningSuffix;

    /// <summary>The guest who comes to the player's shop as the reward for the last stop.</summary>
    public int Friend => ItemhControl.I.GetContentId(GiftOf(Stops.Count).itemId);

    /// <summary>Whether the player can collect the reward of a quest.</summary>
    public bool HasReward => Array.Exists(Quests, static quest => ((IQuest)quest).CanClaim);

    /// <summary>Whether a reward or a gift waits for the player at the fair.</summary>
    public bool HasNews => IsOpen && (HasReward || HasGift);

    /// <summary>Whether the player has passed a stop, and has not opened the map since then.</summary>
    public bool HasGift => PassedStops > (fairs.Data.levelRewardDic.GetValueOrDefault(Row.EventID)?.Count ?? 0);

    /// <summary>The number of stickers from gifts that the player already owns, but has not seen on the map yet.</summary>
    public long UnseenStickers => StickersIn((fairs.Data.passLevelDic.GetValueOrDefault(Row.EventID) ?? [])
        .Except(fairs.Data.levelRewardDic.GetValueOrDefault(Row.EventID) ?? [])
        .Select(static stop => stop.ToInt()).Where(stop => stop <= Stops.Count));

    int PassedStops => Math.Min(Stop - 1, Stops.Count);

    internal FairRecord Record => fairs.RecordOf(Id);

    internal QuestRecordData QuestProgress
    {
        get
        {
            if (!fairs.Data.questRecordDataDic.TryGetValue(Row.EventID, out var progress))
            {
                fairs.Data.questRecordDataDic.Add(Row.EventID, progress = new());
                fairs.Save();
            }
            return progress;
        }
    }

    internal static List<CityEventLevelConfig> StopsOf(int fair) =>
        [.. Tables.dicCityEventLevel.Values.Where(stop => stop.eventID == fair).OrderBy(static stop => stop.level)];

    /// <summary>The gift for passing a stop.</summary>
    public RewardData GiftOf(int stop) => RewardData.Parse(Stops[stop - 1].passReward, '_')!;

    public long StickersIn(IEnumerable<int> stops) =>
        stops.Select(GiftOf).Where(static gift => gift.itemId == ItemHConst.Item_Tiezhi).Sum(static gift => gift.itemCount);

    /// <summary>The drink that the player gets for a grade; null if there is none.</summary>
    public CityEventMilkTeaConfig? DrinkOf(int grade) => Menu.FirstOrDefault(drink => drink.rankIndex == grade);

    /// <summary>
    /// Gives the player the gift for a stop, unless they already have it. The caller saves the passed stop together with it.
    /// </summary>
    internal void GiveGift(int stop)
    {
        if (!fairs.RecordOnce(fairs.Data.passLevelDic, this, $"{stop}"))
            return;
        QuestProgress.completedLevel = stop;
        var gift = GiftOf(stop);
        ItemhControl.I.AddItem(gift.itemId, gift.itemCount);
        AdControl.I.ReportActivityReward(ActivityType.cityevent, Row.EventID, $"{stop}");
    }

    /// <summary>
    /// Returns the stops whose gifts the player has not seen on the map yet, and marks them as seen. Also gives the player gifts
    /// that are missing because a new table has moved the end of a stop.
    /// </summary>
    internal List<int> ShowGifts()
    {
        List<int> passed = [.. Enumerable.Range(1, PassedStops)];
        passed.ForEach(GiveGift);
        return passed.FindAll(stop => fairs.RecordOnce(fairs.Data.levelRewardDic, this, $"{stop}"));
    }

    internal bool IsClaimed(string quest) => fairs.Data.claimedQuestDic.GetValueOrDefault(Row.EventID)?.Contains(quest) == true;

    /// <summary>Records that the player has collected the reward of a quest.</summary>
    /// <returns>False if it was already collected.</returns>
    internal bool Claim(string quest) => fairs.RecordOnce(fairs.Data.claimedQuestDic, this, quest);

    /// <summary>Changes and saves the counters for the quests.</summary>
    internal void Count(Action<QuestRecordData> change)
    {
        change(QuestProgress);
        fairs.Save();
    }

    /// <summary>
    /// Tells the next part of the story, if one is due: first the end of a passed stop, then the beginning of the current one.
    /// </summary>
    /// <returns>False if no part is due. In this case <paramref name="onRead"/> is not called.</returns>
    internal bool ShowStory(Action onRead)
    {
        var record = Record;
        var isEnd = record.waitComEndLevelChat < Stop;
        if (!isEnd && (IsPassed || record.waitComStartLevelChat > Stop))
            return false;
        var about = isEnd ? record.waitComEndLevelChat : Stop;
        var lines = Tables.chatConfigDic.GetValueOrDefault(ChatBelongType.CityEvent, [])
            .FindAll(line => line.paramInt2 == Id && line.paramInt1 == about && line.chatType == (isEnd ? 1 : 0));
        Story.Show(lines, (float)Settings.cityEventChatRectH, () =>
        {
            if (isEnd)
                record.waitComEndLevelChat = about + 1;
            else
                record.waitComStartLevelChat = about + 1;
            fairs.Save();
            onRead();
        });
        return true;
    }
}
