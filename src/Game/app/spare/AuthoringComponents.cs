namespace Sevens.App;

// Records and markers for a scene editor. Our scenes are built in code, so nothing uses them.

/// <summary>The value of an animator parameter.</summary>
public sealed class IntPropertyToSet
{
    public string name = "";
    public int value;
}

public sealed class BoolPropertyToSet
{
    public string name = "";
    public bool value = true;
}

public sealed class LoadScenesOnEditor : Component;

public sealed class SaveComponentScene : Component
{
    public GenerateEnumOnFolder? enumGenerator;

    public void OnSceneSaved() => enumGenerator?.UpdateScreens();
}

public sealed class SaveIntegrationScene : Component
{
    public GenerateEnumOnFolder? enumGenerator;
}
