using System.Reflection;

namespace Sevens.Menus;

/// <summary>Helpers for whoever works on the team selection's scene.</summary>
public static class TeamSelectUtilities
{
    /// <summary>An action to bind to a button that has none yet.</summary>
    public static void testTransitionAction() => Log.Info("Action!");

    /// <summary>Adds a component of the source's type to the destination, with the same values in its public fields.</summary>
    public static T CopyComponent<T>(T source, SceneObject destination) where T : Component, new() => destination.Add<T>(copy =>
    {
        foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance))
            field.SetValue(copy, field.GetValue(source));
    });
}
