namespace Sevens.Menus;

/// <summary>Gives each person at the machine his device, also while controllers come and go.</summary>
public class controllersManager : Component
{
    /// <summary>Devices in use; as many people are asked for their buttons.</summary>
    public int connectedCount = 1;
}
