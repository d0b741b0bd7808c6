namespace Zoqa.LevelUI;

/// <summary>A prop as the player has it: how many, from which grade on, and what a use costs.</summary>
public abstract class LevelProp
{
    public static LevelProp Magnet { get; } = new MagnetProp();

    public static LevelProp Arrange { get; } = new ArrangeProp();

    public int Item => Prop.Item;

    public abstract ClearRemindUIType Kind { get; }

    public bool IsUnlocked => Prop.IsUnlocked;

    public abstract int UnlockGrade { get; }

    public abstract int VideoPlace { get; }

    public long Count => ItemhControl.I.GetItemCount(Item);

    /// <summary>The board is ready, and there is something for it to do.</summary>
    public bool CanHelp => Prop.CheckCanUse(out _, notify: false);

    protected abstract PropBase Prop { get; }

    /// <summary>The tip when there is nothing that it could act on.</summary>
    protected abstract string NoTarget { get; }

    /// <summary>Uses one that the player owns.</summary>
    public void Use()
    {
        if (TryUse())
            ItemhControl.I.Use(Item);
    }

    /// <summary>Acts once for nothing, to show what it does.</summary>
    public void Treat() => TryUse();

    /// <summary>Gives what a video pays for. One acts at once when it can.</summary>
    public void Grant()
    {
        var left = ConfigMgr.Instance.settingConfig.VideoAddPropNum - (TryUse() ? 1 : 0);
        if (left > 0)
            ItemhControl.I.AddItem(Item, left);
    }

    bool TryUse()
    {
        var canUse = Prop.CheckCanUse(out var hasNoTarget);
        if (canUse)
        {
            Prop.Use();
            LevelModelChangeCtrl.I.Current.OnUsed(Item);
        }
        else if (hasNoTarget)
            ILevelScreen.Current.ShowTip(NoTarget);
        return canUse;
    }

    sealed class MagnetProp : LevelProp
    {
        public override ClearRemindUIType Kind => ClearRemindUIType.ManagentItem;
        public override int UnlockGrade => CharacterInfoControl.I.unlockMagentGrade;
        public override int VideoPlace => LevelModelChangeCtrl.I.Current.Kind.Videos.Magnet;
        protected override PropBase Prop => PropControl.I.managentCardProp;
        protected override string NoTarget => "Tip_NoMargent";
    }

    sealed class ArrangeProp : LevelProp
    {
        public override ClearRemindUIType Kind => ClearRemindUIType.ArrangeItem;
        public override int UnlockGrade => CharacterInfoControl.I.unlockArraGrade;
        public override int VideoPlace => LevelModelChangeCtrl.I.Current.Kind.Videos.Arrange;
        protected override PropBase Prop => PropControl.I.arrangeCardIProp;
        protected override string NoTarget => "Tip_NoCard";
    }
}
