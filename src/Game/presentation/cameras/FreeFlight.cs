namespace Sevens.Presentation;

/// <summary>Debug free camera, flown with the right stick. Holding R1 rotates it; holding L1 moves it up and down.</summary>
internal static class FreeFlight
{
    public static void Move(Camera camera, GameInput pilot, float speed, float rotationSpeed)
    {
        var place = camera.Transform;
        float aside = pilot.GetAxis("Camera Horizontal") * Time.Delta, ahead = pilot.GetAxis("Camera Vertical") * Time.Delta;
        if (pilot.GetButton("R1"))
        {
            place.EulerAngles += new Vector3(-ahead, aside, 0) * rotationSpeed;
        }
        else if (pilot.GetButton("L1"))
        {
            place.Position += (place.Right * aside + place.Up * ahead) * speed;
        }
        else if (camera.Orthographic)
        {
            place.Position += place.Right * aside * speed;
            camera.OrthographicSize -= ahead * speed;
        }
        else
        {
            place.Position += (place.Right * aside + place.Forward * ahead) * speed;
        }
    }
}
