namespace Sevens.Engine;

internal sealed class InterfaceState
{
    public void BeginFrame() { }
}
