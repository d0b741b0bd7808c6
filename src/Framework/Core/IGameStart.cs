using Zoqa.Engine;

namespace GameFrame;

/// <summary>The game's own steps of the start-up, in order. Belongs on the same object as <see cref="GameStartEntry"/>.</summary>
public abstract class IGameStart : Component
{
    internal GameStartEntry? Entry { private get; set; }

    /// <summary>Has to update the game's content, open the loading screen, and then call <see cref="LoadingUIShow"/>.</summary>
    protected internal abstract void InitPatchManager();

    /// <summary>Has to load the tables, and then call <see cref="InitConfigOver"/>.</summary>
    protected internal abstract void InitConfig();

    protected internal virtual void SetLayerCollisionMatrix() { }

    protected internal virtual void MnieGameProjectSetting() { }

    protected internal virtual void RegisterProcedure() { }

    protected internal virtual void RegisterLogicCtr() { }

    /// <summary>Called when everything is set up. Begins the game.</summary>
    protected internal abstract void StartGame();

    protected void LoadingUIShow() => Entry?.OpenLoadingScreen();

    protected void InitConfigOver() => Entry?.EnterGameLogic();
}
