using Zoqa.Engine;

namespace GameFrame;

/// <summary>Hides an object in release versions, because only testers need it.</summary>
public sealed class ReleaseVerSwitch : Component
{
    protected override void Start() => GameObject.SetActive(!GlobalData.IsReleaseVersion);
}
