using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A record of the jukebox. Only one plays at a time; the next one starts when the last has faded out.</summary>
public sealed class Record : Component
{
    Toggle toggle = null!;

    /// <summary>Id of the music in the table of sounds.</summary>
    public int Tune { get; set; }

    protected override void Awake()
    {
        ShopTables.Open();
        AudioManager.Instance.InitAudioManager();
        toggle = GetComponent<Toggle>()!;
        toggle.ValueChanged += OnChosen;
    }

    protected override void OnDisable() => toggle.IsOn = false;

    void OnChosen(bool isOn)
    {
        if (isOn)
            UIAudioManager.Instance.Play(AudioCompositeType.Single, Tune);
        else if (!Transform.Parent!.GameObject.GetComponentsInChildren<Toggle>().Any(static other => other.IsOn))
            UIAudioManager.Instance.StopSingleNode();
    }
}
