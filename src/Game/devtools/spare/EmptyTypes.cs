/*
 * Declares components without behaviour: some carry public strings, the body of UpdateScreens is
 * empty, and MenuComponent gets its elementID from MenuScreen.
 */
namespace Sevens.DevTools;

// Components that do nothing.

public sealed class quadPlay : Component;

public sealed class AnaliticsManagerDev : Component;

public sealed class EditHandler : Component;

public sealed class GenerateEnumOnFolder : Component
{
    public string enumName = "", sceneName = "";

    public void UpdateScreens() { }
}

public class MenuScreenParent : Component;

public class MenuScreen : MenuScreenParent
{
    public string elementID = "";
}

public sealed class MenuComponent : MenuScreen;
