namespace Zoqa.Framework.Tests.Core;

/// <summary>A module outside the framework's namespace, which the framework refuses to create.</summary>
sealed class ForeignModule : GameFrameModule;
