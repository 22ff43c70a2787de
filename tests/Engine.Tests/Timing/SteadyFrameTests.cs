/*
 * Measures that a frame with running tweens and held buttons allocates no memory on its thread.
 */
namespace Sevens.EngineTests.Timing;

public class SteadyFrameTests
{
    [Fact]
    public void Held_buttons_and_running_tweens_allocate_nothing()
    {
        Game.Reset();
        var it = new SceneObject("it").Transform;
        // At 100 s long, the tweens are still running after the 100 steps of 0.04 s.
        Tweens.Move(it, Vector3.One, 100);
        Tweens.Chain(Tweens.Turn(it, Vector3.UnitY, 50), Tweens.Scale(it, 2, 50));
        Controls.Devices.Tilt(Controls.Devices.Connect("Pad"), PadAxis.LeftX, 1);
        Controls.Devices.KeyDown(Key.K);
        var player = Controls.Player(0);
        float sum = 0;
        void Frame()
        {
            Game.AdvanceStep();
            sum += player.Axis("Move Horizontal") + (player.Held("shot") && !player.Pressed("pass") && player.AnyPressed ? 0 : 1);
        }

        // These frames let one-time allocations, such as those of first calls, happen before the
        // count begins.
        for (int i = 0; i < 50; i++)
            Frame();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++)
            Frame();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(sum > 0);
    }
}
