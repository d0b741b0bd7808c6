/*
 * Awake reads the row of the completed grade and fills one of two views: the next city if
 * IsPassed, otherwise the drink. In the drink view, one button closes with the plain reward, while
 * a break, a ticket or a shared picture leads to PayMore, which adds the rest of the multiplied
 * reward. Both ways can move the player's multiplier, in opposite directions. On closing, the base
 * class reads IsPassed again to tell the level how to go on.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Presents a new drink with its ingredients and coins, or a new city, as the reward for a grade.</summary>
public sealed class MulCollectionUI : GradeRewardUI
{
    const string CityState = "city", MilkState = "milk";

    /// <summary>
    /// A row that names both rewards counts as a drink; the city is shown only if nc_reward is
    /// empty.
    /// </summary>
    protected override bool IsPassed => GetArg<GradesConfig>(0) is { nc_reward: "", pass_reward: not "" };

    protected override void Awake()
    {
        base.Awake();
        var row = GetArg<GradesConfig>(0)!;
        Get<StateComponent>("StatePoint").SetState(IsPassed ? CityState : MilkState);
        CloseBy("reveiveCityBtn");
        if (IsPassed)
            ShowCity(row.pass_reward.ToInt(), "collectingName", "CityIcon", "nextStop");
        else
        {
            ShowMilkTea(row.nc_reward.ToInt(), row.Coins);
            ShowNewGrade(row);
        }
    }

    static bool IsMultiplierChanging => ProcessControl.I.CurProcessData.isOpenAccumulateCoinMul;

    void ShowMilkTea(int id, long coins)
    {
        this.ShowDrink(id, "collectingMilkName", "collectingMilkImage");
        ShowMaterials(Tables.dicMilkTea.GetValueOrDefault(id)?.formulationIDs ?? []);
        var multiplied = coins * Settings.addCoinMultiple;
        Get<Text>("collectingGetCoinNormalUICoinText").Value = "+" + coins.ToBigNumExtension();
        Get<Text>("collectingGetCoinUICoinText").Value = "+" + multiplied.ToBigNumExtension();
        Get<Button>("GetCoinNormal").AddClick(() =>
        {
            ChangeMultiplier(1);
            CloseSelf();
        });
        Get<Text>("shareWeCoinText").Value = "+" + multiplied.ToBigNumExtension();
        OfferBreak("GetCoinMul", VideoPlaces.GradeCoins, PayMore);
        ShowPrice(OfferShare("shareBtn", "GetCoinMul", PayMore));

        void PayMore()
        {
            ChangeMultiplier(-1);
            ShareControl.I.ResetShowShare(nameof(MulCollectionUI));
            // Adds only what exceeds the plain reward: with 100 coins and a multiple of 3, the
            // button shows 300 and 200 are added here.
            MainLevelPlayUICtrl.I.AddToReward(multiplied - coins);
        }
    }

    void ShowMaterials(int[] ids)
    {
        // Ingredients of drinks from completed grades are not new. With RecordRestarGrade 4 and
        // ChaGrade 7, ranks 4 to 6 count.
        var known = Tables.dicMilkTea.Values.Where(IsOfEarlierGrade).SelectMany(static drink => drink.formulationIDs).ToHashSet();
        var cells = Get("materialItem").Transform;
        for (var i = 0; i < cells.ChildCount; i++)
        {
            var cell = cells.GetChild(i).GameObject;
            // Hides spare cells and unknown ingredients. The check of the length also keeps ids[i]
            // in range below.
            cell.SetActive(i < ids.Length && Tables.dicFormulation.ContainsKey(ids[i]));
            if (cell.ActiveSelf)
                new CollectingMatItem(ids[i], !known.Contains(ids[i])).InstantiateNoNewItem(cell);
        }
    }

    /// <summary>Whether a drink belongs to a grade that the player has already completed in this city.</summary>
    static bool IsOfEarlierGrade(MilkTeaConfig drink) => drink.rankIndex != GuideControl.OwnDrink
        && drink.rankIndex < CharacterInfoControl.I.ChaGrade && drink.rankIndex >= CharacterInfoControl.I.RecordRestarGrade;

    /// <summary>Changes <see cref="CharacterInfoControl.GetCoinMul"/>, if the tables say so.</summary>
    /// <param name="step">1 for a reward without a short break, -1 for one with it.</param>
    static void ChangeMultiplier(int step)
    {
        if (!IsMultiplierChanging)
            return;
        var player = CharacterInfoControl.I;
        // At either limit, a further step in that direction changes nothing.
        player.GetCoinMul = Math.Clamp(player.GetCoinMul + step, Settings.GetCoinMinMul, Settings.GetCoinMaxMul);
    }
}
