/*
 * Fills the debug panel with the developer scenes; those without leadsTo go back to the start
 * screen.
 */
namespace Sevens.DevTools;

/// <summary>Registers the developer tools. Without "--debug" it registers nothing.</summary>
internal static class Workbench
{
    public static void Register()
    {
        // AddScene checks the flag itself, but QaPanel is called directly and is covered only
        // here.
        if (!DebugMode.IsOn)
            return;

        QaPanel.Register();
        DebugPanel.AddScene(ConsoleScene.Name, leadsTo: LoadingScene.Name, ConsoleScene.Build);
        DebugPanel.AddScene("Social log-in", leadsTo: LoadingScene.Name, DebugLauncher.Build);
        DebugPanel.AddScene("Kick rig", ConfigRedManager.Build);
        DebugPanel.AddScene("State codes", bitTesting.Build);
        DebugPanel.AddScene("End screen", testEndGame.Build);
        DebugPanel.AddScene("Samples", SampleScene.Build);
    }
}
