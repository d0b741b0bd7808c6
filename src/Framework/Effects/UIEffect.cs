using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Effect on a screen.</summary>
public sealed class UIEffect(EffectData config, Vector3 position, Vector3 rotation, Transform parent, bool sortEnabled)
    : BaseEffect(config, position, rotation, parent, sortEnabled);
