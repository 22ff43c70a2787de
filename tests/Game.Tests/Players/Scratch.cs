/*
 * Drives one match by hand and prints what a player does, with no assertion, so it fails only by
 * an exception. It loads the match scene, forces open play, gives one man human input and then
 * presses keys while stepping the game. Position, velocity, animation and state go to the test
 * output. At the end it measures the bytes allocated by state changes and by plain steps.
 */
namespace Sevens.Tests.Players;

public class Scratch(Xunit.Abstractions.ITestOutputHelper output)
{
    [Fact]
    public void Try()
    {
        Game.Reset();
        Football.Register();
        // The listener passes the game's log on to the test output, without the lines that contain
        // FPS.
        Log.Listener = line => { if (!line.Contains("FPS")) output.WriteLine(line); };
        Chance.Seed(1);
        matchData.Instance.playersTeam[0] = matchData.playerTeam.home;
        var load = Scenes.Load(SoccerIngame.Name);
        // Loading proceeds only as the game is stepped, so the loop has to drive it.
        while (!load.Done)
            Game.AdvanceStep();
        var m = SimpleGameManager.Instance;
        Controls.InPlay = true;
        Game.AdvanceStep();
        m.SetState<GameManagerState_PlayOn>(null);
        var p = m.players[0][5];
        p.SetPlayerInput(new Input_Human(0, 0, m));
        m.ball.Transform.Position = new Vector3(-60, 0.2f, -10);
        output.WriteLine($"{p.Transform.Position} {p.playerName} {p.shirtnumber} {p.CurrentState}");
        p.SetState<GamePlayerState_PlayerControlled>(null);
        foreach (var (key, run) in new[] { (Key.D, false), (Key.D, true), (Key.W, false), (Key.S, true) })
        {
            p.Transform.Position = new Vector3(0, 0, -20);
            // 25 steps without a key let him come to rest first, so that the distance printed
            // below belongs to the key alone.
            for (int i = 0; i < 25; i++) Game.AdvanceStep();
            var from = p.Transform.Position;
            var pad = Controls.Devices;
            if (run) pad.KeyDown(Key.Shift);
            pad.KeyDown(key);
            for (int i = 0; i < 50; i++)
            {
                Game.AdvanceStep();
                if (i < 4) output.WriteLine($"  {i} state {p.mover.movementState} v {p.rb.Velocity} {p.animator.StateName} yaw {p.modelTransform.EulerAngles.Y}");
            }
            output.WriteLine($"{key} {run}: {p.Transform.Position - from} yaw {p.modelTransform.EulerAngles.Y} {p.animator.StateName} {p.CurrentState?.GetType().Name} stamina {p.staminaMeter}");
            pad.KeyUp(key);
            if (run) pad.KeyUp(Key.Shift);
        }
        foreach (var key in new[] { Key.D, Key.W, Key.A, Key.S })
        {
            Controls.Devices.KeyDown(key);
            for (int i = 0; i < 700; i++) Game.AdvanceStep();
            Controls.Devices.KeyUp(key);
            output.WriteLine($"{key} {p.Transform.Position} {p.rb.Velocity} {p.animator.StateName} {m.CurrentState?.GetType().Name}");
        }
        long before = GC.GetAllocatedBytesForCurrentThread();
        var q = m.players[0][3];
        // Three rounds beforehand keep one-time allocations, such as those of first calls, out of
        // the measurement that follows.
        for (int i = 0; i < 3; i++) { p.SetState<GamePlayerState_PlayerControlled>(null); p.SetState<GamePlayerState_Iddle>(null); p.SetState<GamePlayerState_Auto>(null); }
        before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) { p.SetState<GamePlayerState_PlayerControlled>(null); p.SetState<GamePlayerState_Iddle>(null); p.SetState<GamePlayerState_Auto>(null); }
        // This is the total for 1000 rounds of three state changes, whereas the last figure is
        // divided down to one step.
        output.WriteLine("bytes " + (GC.GetAllocatedBytesForCurrentThread() - before));
        for (int i = 0; i < 3; i++) Game.AdvanceStep();
        before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) Game.AdvanceStep();
        output.WriteLine("bytes/step " + (GC.GetAllocatedBytesForCurrentThread() - before) / 1000f);
    }
}
