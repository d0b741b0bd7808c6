using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Map;

/// <summary>Clouds over the areas that the player has not reached. The nearest tells what it takes.</summary>
sealed class MapClouds(GameObject clouds, Func<int, int> gradeOf)
{
    const string AreaName = "area-", Hint = "texUnlockLock";

    /// <summary>Shows the clouds from the area after this one on.</summary>
    public void Show(int reached)
    {
        for (var i = 0; i < clouds.Transform.ChildCount; i++)
        {
            var cloud = clouds.Transform.GetChild(i).GameObject;
            var area = cloud.Name[AreaName.Length..].ToInt();
            cloud.SetActive(area > reached);
            var hint = cloud.FindChild(Hint)!;
            hint.SetActive(area == reached + 1);
            hint.GetComponent<TextRenderer>()!.Value = Lang.Text("fogLevelUnlockTip", gradeOf(area));
        }
    }

    /// <summary>Lets the clouds over an area part.</summary>
    public IEnumerator Part(int area)
    {
        if (clouds.FindChild(AreaName + area) is not { ActiveSelf: true } cloud)
            yield break;
        cloud.FindChild(Hint)!.SetActive(false);
        var parting = cloud.GetComponent<Animation>()!;
        parting.Play("part");
        while (parting.IsPlaying)
            yield return null;
    }
}
