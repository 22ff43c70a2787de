namespace Sevens.Connection;

/// <summary>The title that the three log-in screens share. It shows the child that is named after the current screen.</summary>
public sealed class LogInTitle : Component
{
    protected override void OnLateFrame()
    {
        // While it leaves, the current screen is already another one: the last title stays.
        if (LoadMultipleScenes.Current is not { } flow || Object.Child(flow.GetCurrentSceneName()) is not { } title)
            return;
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.ChildAt(i).Object.Active = Transform.ChildAt(i).Object == title;
    }
}
