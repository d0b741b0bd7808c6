/*
 * Ranks debug levels upwards from Production, which is 0 and so the default.
 */
namespace Zoqa.Container;

public enum DebugLevel
{
    Production,
    Staging,
    Development,
}
