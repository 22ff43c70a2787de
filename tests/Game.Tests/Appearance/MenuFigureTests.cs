/*
 * Checks two things about figures in the menu: that a footballer turns to show a wanted part, and
 * that a coach's clip is drawn just while the camera sees it. Both build a small scene by hand,
 * move the game on by steps or frames and read the resulting position or renderer state.
 */
namespace Sevens.Tests.Appearance;

public class MenuFigureTests
{
    public MenuFigureTests()
    {
        Game.Reset();
        Football.Register();
    }

    /// <summary>
    /// "cheer" has no entry among the rotations and so moves nothing. With "head, hands" both are
    /// asked for in the same step, and the later one wins: it rests at -40, not at 90.
    /// </summary>
    [Theory]
    // where the panel lies, what is asked for -> where it comes to rest
    [InlineData(0, "head", 90)]
    [InlineData(89.2f, "head", 89.2f)]
    [InlineData(0, "cheer", 0)]
    [InlineData(0, "head, hands", -40)]
    public void A_footballer_turns_until_the_wanted_part_is_seen(float from, string parts, float to)
    {
        var panel = (RectTransform)new SceneObject("Panel", flat: true).Transform;
        panel.LocalPosition = new Vector3(from, 5, 0);
        var place = new SceneObject("Place");
        _ = new SceneObject("T-Pose_player(Clone)", place);
        place.Add<RotatePlayer>(turn => turn.scroll = panel);
        var rotations = place.Add<PlayerRotations>(menu =>
        {
            menu.rotations = [new("head", 90), new("hands", -40)];
            menu.velocity = 10;
        });
        Game.AdvanceStep();

        foreach (string part in parts.Split(", "))
            rotations.Rotate(part);
        for (int step = 0; step < 60; step++)
            Game.AdvanceStep();

        Assert.InRange(panel.LocalPosition.X, to - 1, to + 1);
        // The turn is carried by X alone; the panel's height must survive it.
        Assert.Equal(5, panel.LocalPosition.Y);
    }

    [Fact]
    public void A_clip_that_has_left_the_picture_comes_back_with_it()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        var coach = new SceneObject("Coach") { Transform = { Position = new Vector3(0, 0, 5) } };
        coach.Add<Figure>(figure => figure.Shape = Resources.Need<FigureShape>("Coaches/coach_01"));
        coach.Add<FigureRenderer>();
        var clip = MovieClip.Create(coach);
        clip.HideOutsideThisCamera(camera);

        Assert.True(SeenAt(0));
        Assert.False(SeenAt(50));
        Assert.True(SeenAt(0));
        // Hidden by hand, the clip stays hidden even in the middle of the picture.
        clip.Visible = false;
        Assert.False(SeenAt(0));

        clip.setSequence("talk", loop: false);
        clip.gotoAndPlay(45);
        // Frame 45 lies at 1.5 seconds, so a clip counts 30 frames to the second.
        Assert.Equal(("talk", 1.5f), (clip.CurrentSequence, coach.Get<Figure>()!.AnimationTime));

        bool SeenAt(float x)
        {
            coach.Transform.Position = new Vector3(x, 0, 5);
            // A frame of no length is enough to judge the position anew and leaves the animation
            // where it was.
            Game.AdvanceFrame(0);
            return coach.Get<FigureRenderer>()!.Enabled;
        }
    }
}
