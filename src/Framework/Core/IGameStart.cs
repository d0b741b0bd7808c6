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

    /// <summary>Decides which layers collide, in games with physics.</summary>
    protected internal virtual void SetLayerCollisionMatrix() { }

    /// <summary>Applies the game's own settings to the framework.</summary>
    protected internal virtual void MnieGameProjectSetting() { }

    /// <summary>Registers the procedures with <see cref="ProcedureManager"/>.</summary>
    protected internal virtual void RegisterProcedure() { }

    /// <summary>Registers the controllers with <see cref="MineGameLogicModule"/>, which sets them up afterwards.</summary>
    protected internal virtual void RegisterLogicCtr() { }

    /// <summary>Called when everything is set up. Begins the game.</summary>
    protected internal abstract void StartGame();

    protected void LoadingUIShow() => Entry?.OpenLoadingScreen();

    protected void InitConfigOver() => Entry?.EnterGameLogic();
}
