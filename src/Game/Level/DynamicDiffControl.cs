namespace Zoqa.Level;

/// <summary>
/// Makes the main level easier for players who struggle, and for the first deals of a day. Counts restarts, short breaks and
/// deals, and applies the first rule of the online parameters that matches these numbers.
/// </summary>
public sealed class DynamicDiffControl : ControlBase<DynamicDiffControl>
{
    DynamicDiffManager manager = new();
    ZoqaDynamicDifficultyControlData onlineData = new();
    DynamicDiffRuleConfig? activeRule;

    /// <summary>Whether this is the player's first login, and the tutorial is not finished yet.</summary>
    bool firstEntry;

    DynamicDiffData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        base.OnDispose();
    }

    public bool HasRestartedCity => Data.pLevel_restartNum > 0;

    /// <summary>Changes a number on which the rules depend. Ignored in levels to which the rules do not apply.</summary>
    /// <param name="check">Whether to look for the matching rule again.</param>
    public void SetParam(DynamicDiffParamType kind, int value, bool check)
    {
        if (!LevelModelChangeCtrl.I.Current.Kind.IsGuided)
            return;
        if (kind != DynamicDiffParamType.putCardNum_afterlogin || !firstEntry)
            manager.Save(ref Counter(kind), value);
        if (check)
            ChooseRule();
    }

    /// <inheritdoc cref="SetParam"/>
    public void ChangeParam(DynamicDiffParamType kind, int delta, bool check) => SetParam(kind, Counter(kind) + delta, check);

    public void OnRestart()
    {
        SetParam(DynamicDiffParamType.videoNum_InOneGame, 0, false);
        ChangeParam(DynamicDiffParamType.restartNum_InLevel, 1, true);
    }

    public void AfterPassLevel()
    {
        SetParam(DynamicDiffParamType.restartNum_InLevel, 0, false);
        SetParam(DynamicDiffParamType.videoNum_InOneGame, 0, false);
        SetParam(DynamicDiffParamType.videoNum_InLevel, 0, true);
    }

    /// <summary>Returns the weight with which cards that the orders need are dealt.</summary>
    public int GetPutCardABWeight(LevelModel level, int weight) => weight + (RuleFor(level)?.putCardABWeightOff ?? 0);

    /// <summary>
    /// Returns the chances, in percent, that a run of one, two, three or more equal cards in a deal continues with another one.
    /// </summary>
    public int[] GetSameProbConfigs(LevelModel level, int[] chances) =>
        RuleFor(level) is { sameProbChange: { Length: > 0 } changed } ? changed : chances;

    /// <summary>Returns how often a pop-up appears before it offers to share a postcard.</summary>
    /// <param name="value">The usual number.</param>
    /// <param name="index">The position of the pop-up in the rule's list of numbers.</param>
    public int GetShareConfigs(LevelModel level, int value, int index) =>
        RuleFor(level)?.shareRatio is { } shares && index < shares.Length ? shares[index] : value;

    /// <summary>Returns the chances, in percent, of an order for any ingredients.</summary>
    public int[] GetRandomCunstomWeightOff(LevelModel level, int[] chances) => RuleFor(level) is { randomAnyChange: var more }
        ? [.. chances.Select((chance, i) => i < more.Length ? Math.Min(100, chance + more[i]) : chance)]
        : chances;

    /// <summary>
    /// Returns the weights for the sizes of an order for any ingredients. A rule can exclude small orders, but one size always
    /// remains.
    /// </summary>
    public int[] GetNeedMaterialNum(LevelModel level, int[] weights)
    {
        var last = Array.FindLastIndex(weights, static weight => weight > 0);
        return RuleFor(level) is { anyNeedChange: var gone } ? [.. weights.Select((weight, i) => i < Math.Min(gone, last) ? 0 : weight)] : weights;
    }

    /// <summary>
    /// Removes ingredients that are not on the board yet, if a rule says so and the board has enough different ones.
    /// </summary>
    /// <param name="mustKeep">Whether at least one ingredient must remain.</param>
    public void DealPutCard_C(LevelModel level, List<int> cards, bool mustKeep)
    {
        if (RuleFor(level) is not { cardKindOff: > 0 and var fewer })
            return;
        var shown = CardsOn(level).ToHashSet();
        if (shown.Count >= cards.Count - fewer && (!mustKeep || cards.Exists(shown.Contains)))
            cards.RemoveAll(card => !shown.Contains(card));
    }

    /// <summary>
    /// Chooses the drink for the next order. A rule can prefer the drink for which the board has the most cards.
    /// </summary>
    public int GetOneTargetMoreMilk(LevelModel level, List<int> drinks)
    {
        if (RuleFor(level) is { refreshTargetMilk: 1 })
        {
            var shown = CardsOn(level).CountBy(static card => card).ToDictionary();
            int Ready(int drink) => level.RecipeOf(drink).Sum(shown.GetValueOrDefault);
            var best = drinks.MaxBy(Ready);
            if (Ready(best) > 0)
                return best;
        }
        return RandomHelper.Random(drinks);
    }

    static IEnumerable<int> CardsOn(LevelModel level) => level.Boxes.Where(static box => box.IsUnlock).SelectMany(static box => box.CardIDs);

    DynamicDiffRuleConfig? RuleFor(LevelModel level) => level.Kind.IsGuided ? activeRule : null;

    /// <summary>Resets the number of deals on each new day.</summary>
    void OnEnterGame(object[] args)
    {
        onlineData = new ZoqaDynamicDifficultyControl().ReadConfig();
        firstEntry = Data.lastLoginTimeSpan == 0 && !ITutorial.Current.GuideIsOver;
        if (PerDay.IsToday(Data.lastLoginTimeSpan))
        {
            ChooseRule();
            return;
        }
        manager.Save(ref Data.lastLoginTimeSpan, TimeUtil.Now);
        SetParam(DynamicDiffParamType.putCardNum_afterlogin, 0, true);
    }

    void ChooseRule()
    {
        var rule = onlineData.isOpen ? onlineData.diffRuleConfigs.Find(Applies) : null;
        if (rule != activeRule)
            CLog.Log($"动态难度检查:变更规则——规则[{activeRule?.id}]->规则[{rule?.id}]");
        activeRule = rule;
    }

    bool Applies(DynamicDiffRuleConfig rule) => (DynamicDiffParamType)rule.triggeType switch
    {
        DynamicDiffParamType.putCardNum_afterlogin => !firstEntry && Data.login_putCardNum < rule.triggerEndParam,
        var kind when Enum.IsDefined(kind) => Counter(kind) >= rule.triggerParam,
        _ => false,
    };

    ref int Counter(DynamicDiffParamType kind)
    {
        switch (kind)
        {
            case DynamicDiffParamType.restartNum_InLevel:
                return ref Data.pLevel_restartNum;
            case DynamicDiffParamType.videoNum_InOneGame:
                return ref Data.pGame_videoNum;
            case DynamicDiffParamType.videoNum_InLevel:
                return ref Data.pLevel_videoNum;
            default:
                return ref Data.login_putCardNum;
        }
    }
}
