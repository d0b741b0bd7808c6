namespace Zoqa.Ads;

/// <summary>Stickers for stars. The game never offers them by itself: developers see here how that would be.</summary>
sealed class StarGift : IDriveEvaluateProcedure
{
    const int Stickers = 20;

    [Command(CommandGroup.Start, "Thank for stars (3.4 or 3.5)", ShowsGame = true)]
    static void ThankForStars(string style = "3.4")
    {
        var gift = new StarGift();
        AppUserManager.SetDriveEvaluateProcedure(gift);
        gift.OpenWithStyle(style);
    }

    protected override void OpenDirveEvaluateUI() => GameFrameEntry.GetModule<UIModule>().Show<EvaluateUI>("3.4");

    protected override void SendReward() => ItemhControl.I.AddItem(ItemHConst.Item_Tiezhi, Stickers, display: true);

    protected override void CloseDirveEvaluateUI() => GameFrameEntry.GetModule<UIModule>().Close<EvaluateUI>();
}
