using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A button in a row of grades, of which one is selected.</summary>
public sealed class gradeItem : BaseItem
{
    /// <summary>
    /// The selected button; null if there is none. Only one button is selected, even if there are several rows.
    /// </summary>
    public static gradeItem? curItem { get; private set; }

    public Action<gradeItem>? onClick { get; set; }

    public int curItemTitleStarRank { get; private set; }

    public void setItem(int grade)
    {
        curItemTitleStarRank = grade;
        Get<Text>("NoChooseed").SetLang("illustrateUI_grade", grade);
        Get<Text>("chooseText").SetLang("illustrateUI_grade", grade);
    }

    public void Choose()
    {
        if (curItem is { isInstance: true, m_isDispose: false } previous)
            previous.Show(isChosen: false);
        curItem = this;
        Show(isChosen: true);
        onClick?.Invoke(this);
    }

    public override void Dispose()
    {
        if (curItem == this)
            curItem = null;
        onClick = null;
        base.Dispose();
    }

    protected override void Awake() => gameObject.AddClick(Choose);

    void Show(bool isChosen)
    {
        Get("NoChooseed").SetActive(!isChosen);
        Get("Choosed").SetActive(isChosen);
    }
}
