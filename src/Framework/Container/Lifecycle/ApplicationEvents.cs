/*
 * Builds the string keys under which listeners are added to an event dispatcher and events are
 * raised.
 */
namespace Zoqa.Container;

/// <summary>Names of the events that an application raises.</summary>
public static class ApplicationEvents
{
    const string Prefix = "EventArgs.ApplicationEventArgs.";

    /// <summary>
    /// Spelled out, while the names below follow their class: OnBooting is
    /// "EventArgs.ApplicationEventArgs.BootingEventArgs", so renaming that class changes the key
    /// that listeners must match.
    /// </summary>
    public const string OnBeforeBoot = Prefix + "OnBeforeBoot";
    public const string OnBooting = Prefix + nameof(BootingEventArgs);
    public const string OnAfterBoot = Prefix + nameof(AfterBootEventArgs);
    public const string OnRegisterProvider = Prefix + nameof(RegisterProviderEventArgs);
    public const string OnBeforeInit = Prefix + nameof(BeforeInitEventArgs);
    public const string OnInitProvider = Prefix + nameof(InitProviderEventArgs);
    public const string OnAfterInit = Prefix + nameof(AfterInitEventArgs);
    public const string OnStartCompleted = Prefix + nameof(StartCompletedEventArgs);
    public const string OnBeforeTerminate = Prefix + nameof(BeforeTerminateEventArgs);
    public const string OnAfterTerminate = Prefix + nameof(AfterTerminateEventArgs);
}
