using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

public enum GradeState { Waiting, Current, Passed }

/// <summary>A grade of a festival's level above the board: how far it is, and what it brings.</summary>
public abstract class FestivalGradeItem : BaseItem
{
    /// <summary>Goes with the picture of the reward.</summary>
    protected virtual GameObject Reward => Get("imgReward");

    /// <summary>Goes with the share of the experience.</summary>
    protected virtual GameObject Ratio => Get("texRatio");

    /// <param name="level">Whose reward is shown; null for none.</param>
    public void Show(int grade, GradeState state, GradedEventLevel? level)
    {
        SetState(state);
        // A level begins with nothing.
        Get<Text>("texGrade").Value = grade == 0 ? "" : grade.ToString();
        Reward.SetActive(level != null && ShowReward(level, level.GiftOf(level.Standing.Level, grade)));
        Ratio.SetActive(false);
    }

    public void Pass() => SetState(GradeState.Passed);

    /// <summary>So much of what the next grade takes.</summary>
    public void ShowRatio(float share)
    {
        Ratio.SetActive(true);
        Get<Text>("texRatio").Value = $"{(int)(Math.Clamp(share, 0, 1) * 100)}%";
    }

    /// <summary>It keeps the size that the strip gives it.</summary>
    protected override void Normalize()
    {
    }

    protected override void VisibleImp(bool visible)
    {
    }

    protected abstract void SetState(GradeState state);

    bool ShowReward(GradedEventLevel level, GradeGift gift)
    {
        if (level.FindMilkTea(gift.Drink) is { } drink)
            Get<Image>("imgReward").ShowDrink(drink.imgName);
        else if (gift.Currency > 0)
            Get<Image>("imgReward").SetItemIcon(level.Kind.Currency);
        else
            return false;
        return true;
    }
}
