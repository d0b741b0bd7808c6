namespace Zoqa.Christmas;

/// <summary>What quests ask for, by the numbers in their tables.</summary>
public enum QuestType { CompletedOrder, UnlockGrid, CompletedLevel, ServerCustomer, UseProp, MainLevelUpGrade, ReceiveSantaGift, WatchBtnAD }
