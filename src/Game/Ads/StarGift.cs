namespace Zoqa.Ads;

/// <summary>Gives stickers for a good rating. The game never offers this by itself; only developers can try it.</summary>
sealed class StarGift : IDriveEvaluateProcedure
{
    const int Stickers = 20;

    [Command(CommandGroup.Start, "Show the gift for a good rating (3.4 or 3.5)", ShowsGame = true)]
    static void ThankForStars(string style = "3.4")
    {
        var gift = new StarGift();
        AppUserManager.SetDriveEvaluateProcedure(gift);
        gift.OpenWithStyle(style);
    }

    protected override void OpenDirveEvaluateUI() => Screens.Show<EvaluateUI>("3.4");

    protected override void SendReward() => ItemhControl.I.AddItem(ItemHConst.Item_Tiezhi, Stickers, display: true);

    protected override void CloseDirveEvaluateUI() => Screens.Close<EvaluateUI>();
}
