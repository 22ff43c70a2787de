namespace Sevens.Appearance;

/// <summary>
/// The captain in the middle of the locker. The right stick, the keys A and D, or a drag turn him; so does choosing an item.
/// "UINorth" shows his back, as in the shop.
/// </summary>
public sealed class CaptainFigure : Component, IPointerListener
{
    private const float DegreesPerSecond = 240;

    /// <summary>Degrees for a drag across the whole screen.</summary>
    private const float DegreesPerScreen = 900;

    /// <summary>The turn is kept between this angle and 360 more, so that no automatic turn unwinds whole circles.</summary>
    private const float LeastTurn = -135;

    /// <summary>Degrees from facing the viewer at which each kind of thing is seen best; positive turns him to the viewer's left.</summary>
    private static readonly PlayerRotations.Rotation[] turns =
    [
        new("initial", -16), new("number", 180), new("skin", -16), new("colorSkin", -16), new("colorHair", -35),
        new("hair1", -35), new("hair2", -25), new("head", -25), new("torso", -10), new("hands", 35), new("legs", -25), new("snicker", -55), new("cheer", 0),
    ];

    public ComponentUIID piece;
    public FigureView view = null!;
    public PlayerRotations rotations = null!;

    private float draggedTo;

    /// <summary>The figure of a piece, while that is shown. During a screen change two are shown.</summary>
    public static CaptainFigure? Of(ComponentUIID piece) => Scenes.FindAll<CaptainFigure>().Find(figure => figure.piece == piece);

    internal static void Build(MenuPiece piece, ComponentUIID name)
    {
        var screen = piece.Layout("player_customization");
        var place = screen.FindPlace("captain_idle");
        var grip = piece.Place("grip");
        grip.Add<Image>(static image => image.Color = Color.Clear);
        grip.Add<CaptainFigure>(figure =>
        {
            figure.piece = name;
            figure.view = FigureView.AddTo(place);
            figure.rotations = grip.Add<PlayerRotations>(rotations =>
            {
                rotations.rotations = [.. turns];
                rotations.velocity = 6;
                rotations.scroll = RectTransform.Make("scroll", grip);
            });
            piece.On("UINorth", figure.TurnRound, grip);
        });
    }

    protected override void OnCreated() => view.Man.Parent!.Add<RotatePlayer>(turn => turn.scroll = rotations.scroll);

    protected override void OnFrame()
    {
        if (!MenuInput.Reaches(Object))
            return;
        float tilt = (Controls.KeyHeld(Key.D) ? 1 : 0) - (Controls.KeyHeld(Key.A) ? 1 : 0);
        for (int seat = 0; seat < controllersManager.Seats; seat++)
            tilt += Controls.Player(seat).Axis("Camera Horizontal");
        TurnRight(tilt * DegreesPerSecond * Time.Delta);
    }

    public void OnPointerDown(Touch touch) => draggedTo = touch.Position.X;

    public void OnPointerHeld(Touch touch)
    {
        TurnRight((touch.Position.X - draggedTo) / Game.Current.Platform.ScreenSize.X * DegreesPerScreen);
        draggedTo = touch.Position.X;
    }

    private void TurnRound() => rotations.Rotate(rotations.scroll.LocalPosition.X is > 90 and < 270 ? "initial" : "number");

    // RotatePlayer turns him one degree for each unit that the scroll panel moves.
    private void TurnRight(float degrees)
    {
        if (degrees == 0)
            return;
        rotations.StopRoutines();
        float turn = rotations.scroll.LocalPosition.X - degrees;
        rotations.scroll.LocalPosition = rotations.scroll.LocalPosition with { X = turn - 360 * MathF.Floor((turn - LeastTurn) / 360) };
    }
}
