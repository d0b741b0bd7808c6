using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>An effect that stays in its place (<see cref="EffectType.Normal"/>).</summary>
public sealed class UIEffect(EffectData config, Vector3 position, Vector3 rotation, Transform parent, bool sortEnabled)
    : BaseEffect(config, position, rotation, parent, sortEnabled);
