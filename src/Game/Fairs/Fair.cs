namespace Zoqa.Fairs;

/// <summary>The fair of a city: stops that follow each other, quests, and a story with a friend at its end.</summary>
public sealed class Fair
{
    /// <summary>From here on they are numbered like the fairs.</summary>
    const int Tunes = 1044;

    /// <summary>Ends the names of pictures that show a fair or a place of it before it has come.</summary>
    public const string Evening = "-dusk";

    readonly CityEventControl fairs;

    internal Fair(CityEventControl fairs, CityEventConfig row)
    {
        (this.fairs, Row, Id) = (fairs, row, row.EventID.ToInt());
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

    /// <summary>The grade of the player with which it comes; -1 for never.</summary>
    public int UnlockGrade => fairs.UnlockGradeOf(Row.EventID);

    public bool IsOpen => UnlockGrade >= 0 && CharacterInfoControl.I.ChaMaxGrade >= UnlockGrade;

    /// <summary>In words, for who still waits for it.</summary>
    public string WhenItComes => UnlockGrade < 0 ? Lang.Text(LangKeyConst.CityEventLock) : Lang.Text("CityEventHomeUI_lockedGrade", UnlockGrade);

    /// <summary>The stop that the player is at, counted from 1; one more than there are when all are passed.</summary>
    public int Stop => Record.curLevelIndex;

    public bool IsPassed => Stop > Stops.Count;

    public int Tune => Tunes + Id;

    public string Picture => "CityEventLevelUI/" + Row.ActivityTexture;

    /// <summary>The same before it has come: shapes in the evening, and one light.</summary>
    public string EveningPicture => Picture + Evening;

    /// <summary>The guest who comes to the player's shop at the end.</summary>
    public int Friend => ItemhControl.I.GetContentId(GiftOf(Stops.Count).itemId);

    /// <summary>A finished quest waits to be paid.</summary>
    public bool HasReward => Array.Exists(Quests, static quest => ((IQuest)quest).CanClaim);

    /// <summary>Something waits there for the player.</summary>
    public bool HasNews => IsOpen && (HasReward || HasGift);

    /// <summary>The player has not looked at the map since he passed a stop.</summary>
    public bool HasGift => PassedStops > (fairs.Data.levelRewardDic.GetValueOrDefault(Row.EventID)?.Count ?? 0);

    /// <summary>Stickers in gifts that are the player's already, but that he has not seen on the map yet.</summary>
    public long UnseenStickers => StickersIn((fairs.Data.passLevelDic.GetValueOrDefault(Row.EventID) ?? [])
        .Except(fairs.Data.levelRewardDic.GetValueOrDefault(Row.EventID) ?? []).Select(static stop => stop.ToInt()).Where(stop => stop <= Stops.Count));

    int PassedStops => Math.Min(Stop - 1, Stops.Count);

    internal FairRecord Record => fairs.RecordOf(Id);

    internal QuestRecordData Deeds
    {
        get
        {
            if (!fairs.Data.questRecordDataDic.TryGetValue(Row.EventID, out var deeds))
            {
                fairs.Data.questRecordDataDic.Add(Row.EventID, deeds = new());
                fairs.Save();
            }
            return deeds;
        }
    }

    static ConfigMgr Tables => ConfigMgr.Instance;

    internal static List<CityEventLevelConfig> StopsOf(int fair) => [.. Tables.dicCityEventLevel.Values.Where(stop => stop.eventID == fair).OrderBy(static stop => stop.level)];

    /// <summary>What a stop gives when it is passed.</summary>
    public RewardData GiftOf(int stop) => RewardData.Parse(Stops[stop - 1].passReward, '_')!;

    public long StickersIn(IEnumerable<int> stops) => stops.Select(GiftOf).Where(static gift => gift.itemId == ItemHConst.Item_Tiezhi).Sum(static gift => gift.itemCount);

    /// <summary>The drink that comes with a grade, if one does.</summary>
    public CityEventMilkTeaConfig? DrinkOf(int grade) => Menu.FirstOrDefault(drink => drink.rankIndex == grade);

    /// <summary>Pays the gift of a stop, once. It is saved together with the grade that has passed the stop.</summary>
    internal void Pay(int stop)
    {
        if (!fairs.Note(fairs.Data.passLevelDic, this, $"{stop}"))
            return;
        Deeds.completedLevel = stop;
        var gift = GiftOf(stop);
        ItemhControl.I.AddItem(gift.itemId, gift.itemCount);
        AdControl.I.ReportActivityReward(ActivityType.cityevent, Row.EventID, $"{stop}");
    }

    /// <summary>
    /// The gifts that the player has not seen on the map yet, by their stops. From now on he has. With other tables a stop may be
    /// passed that has not paid.
    /// </summary>
    internal List<int> ShowGifts()
    {
        List<int> passed = [.. Enumerable.Range(1, PassedStops)];
        passed.ForEach(Pay);
        return passed.FindAll(stop => fairs.Note(fairs.Data.levelRewardDic, this, $"{stop}"));
    }

    internal bool IsClaimed(string quest) => fairs.Data.claimedQuestDic.GetValueOrDefault(Row.EventID)?.Contains(quest) == true;

    /// <returns>False when it was collected before.</returns>
    internal bool Claim(string quest) => fairs.Note(fairs.Data.claimedQuestDic, this, quest);

    /// <summary>Counts what the player does here.</summary>
    internal void Count(Action<QuestRecordData> deed)
    {
        deed(Deeds);
        fairs.Save();
    }

    /// <summary>Tells the part of the story that is due now: how a stop ended before how the next one begins.</summary>
    /// <returns>Whether there is one; else nothing follows.</returns>
    internal bool TellStory(Action onRead)
    {
        var (record, isEnd) = (Record, Record.waitComEndLevelChat < Stop);
        if (!isEnd && (IsPassed || record.waitComStartLevelChat > Stop))
            return false;
        var about = isEnd ? record.waitComEndLevelChat : Stop;
        var lines = Tables.chatConfigDic.GetValueOrDefault(ChatBelongType.CityEvent, [])
            .FindAll(line => line.paramInt2 == Id && line.paramInt1 == about && line.chatType == (isEnd ? 1 : 0));
        Story.Tell(lines, (float)Tables.settingConfig.cityEventChatRectH, () =>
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
