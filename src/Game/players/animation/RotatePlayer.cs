/*
 * Each frame adds the panel's horizontal movement to an angle and turns the model about Y by its
 * negative.
 */
namespace Sevens.Players;

/// <summary>Rotates a menu's footballer as a panel is scrolled.</summary>
public class RotatePlayer : Component
{
    public RectTransform scroll = null!;

    private Transform tpose = null!;
    private float lastPosition;
    private float yRotation;

    protected override void OnFirstFrame()
    {
        lastPosition = scroll.LocalPosition.X;
        tpose = Object.Child("T-Pose_player(Clone)")!.Transform;
        yRotation = tpose.EulerAngles.Y;
    }

    protected override void OnFrame()
    {
        // A panel moving from 100 to 90 adds 10, which lowers the applied yaw by 10 degrees.
        yRotation += lastPosition - scroll.LocalPosition.X;
        tpose.EulerAngles = new Vector3(0, -yRotation, 0);
        lastPosition = scroll.LocalPosition.X;
    }
}
