namespace Sevens.Players;

// Markers and records without behaviour that no scene uses.

public sealed class setInjury : StateBehaviour;

public sealed class SetAnimState : StateBehaviour;

public sealed class FootCollider : Component
{
    public bool isMainFeet = true;
}

public sealed class HeadCollider : Component;

public sealed class lookAt : Component;

/// <summary>An action's name and its number in the animator.</summary>
public sealed class Accion
{
    public string nombre = "";
    public int numState;
}
