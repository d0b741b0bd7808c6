namespace Zoqa.Framework.Tests.Core;

/// <summary>Lives outside the framework's namespace, where no module may.</summary>
sealed class ForeignModule : GameFrameModule;
