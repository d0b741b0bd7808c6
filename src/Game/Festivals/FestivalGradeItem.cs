using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

public enum GradeState { Waiting, Current, Passed }

/// <summary>A grade on the progress bar above the board of a festival's level, with its reward.</summary>
public abstract class FestivalGradeItem : BaseItem
{
    /// <summary>The part that is hidden if there is no reward.</summary>
    protected virtual GameObject Reward => Get("imgReward");

    /// <summary>The part that is hidden until <see cref="ShowRatio"/> is called.</summary>
    protected virtual GameObject Ratio => Get("texRatio");

    /// <param name="level">The level whose reward is shown; null to show none.</param>
    public void Show(int grade, GradeState state, GradedEventLevel? level)
    {
        SetState(state);
        // Grade 0 is the start of a level, and has no number.
        Get<Text>("texGrade").Value = grade == 0 ? "" : grade.ToString();
        Reward.SetActive(level != null && ShowReward(level, level.GiftOf(level.Standing.Level, grade)));
        Ratio.SetActive(false);
    }

    public void Pass() => SetState(GradeState.Passed);

    /// <summary>Shows the progress towards this grade, from 0 to 1, as a percentage.</summary>
    public void ShowRatio(float progress)
    {
        Ratio.SetActive(true);
        Get<Text>("texRatio").Value = $"{(int)(Math.Clamp(progress, 0, 1) * 100)}%";
    }

    // Keeps the size that the template gives it.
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
