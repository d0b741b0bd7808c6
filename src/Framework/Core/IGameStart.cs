using Zoqa.Engine;

namespace GameFrame;

/// <summary>The game's part in the start-up: <see cref="GameStartEntry"/>, on the same object, calls these in order.</summary>
public abstract class IGameStart : Component
{
    internal GameStartEntry? Entry { private get; set; }

    /// <summary>The modules are up. Brings the game up to date, opens the loading screen, then calls <see cref="LoadingUIShow"/>.</summary>
    protected internal abstract void InitPatchManager();

    /// <summary>Loads the tables, then calls <see cref="InitConfigOver"/>.</summary>
    protected internal abstract void InitConfig();

    protected internal virtual void SetLayerCollisionMatrix() { }

    protected internal virtual void MnieGameProjectSetting() { }

    protected internal virtual void RegisterProcedure() { }

    protected internal virtual void RegisterLogicCtr() { }

    /// <summary>Everything is set up: play.</summary>
    protected internal abstract void StartGame();

    protected void LoadingUIShow() => Entry?.OpenLoadingScreen();

    protected void InitConfigOver() => Entry?.EnterGameLogic();
}
