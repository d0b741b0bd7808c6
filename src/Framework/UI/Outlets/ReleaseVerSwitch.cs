using Zoqa.Engine;

namespace GameFrame;

/// <summary>Hides an object that is meant for testers from players.</summary>
public sealed class ReleaseVerSwitch : Component
{
    protected override void Start() => GameObject.SetActive(!GlobalData.IsReleaseVersion);
}
