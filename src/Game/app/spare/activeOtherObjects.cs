/*
 * Switches otherObjects on and off as its own component is enabled and disabled, passing over
 * those that do not exist.
 */
namespace Sevens.App;

/// <summary>Shows and hides other objects together with its own.</summary>
public sealed class activeOtherObjects : Component
{
    public SceneObject[] otherObjects = [];

    protected override void OnEnabled()
    {
        foreach (var other in otherObjects.Where(other => other.Exists()))
        {
            other.Active = true;
            ShaderUtils.ChangeShaderIfNeeded(other);
        }
    }

    protected override void OnDisabled()
    {
        // No earlier state is kept: objects that were visible before OnEnabled are hidden too.
        foreach (var other in otherObjects.Where(other => other.Exists()))
            other.Active = false;
    }
}
