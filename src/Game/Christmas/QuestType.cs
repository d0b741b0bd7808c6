namespace Zoqa.Christmas;

/// <summary>What a quest asks for. The tables contain these values as numbers.</summary>
public enum QuestType { CompletedOrder, UnlockGrid, CompletedLevel, ServerCustomer, UseProp, MainLevelUpGrade, ReceiveSantaGift, WatchBtnAD }
