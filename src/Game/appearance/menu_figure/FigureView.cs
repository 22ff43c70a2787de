namespace Sevens.Appearance;

/// <summary>
/// Shows a 3D footballer in a UI rectangle. The model stands out of view of all other cameras and is rendered to a texture, so it
/// sorts, fades and moves like any UI image.
/// </summary>
public sealed class FigureView : Component
{
    /// <summary>Animator state of the default pose, hands on hips.</summary>
    public const string StandingPose = "Standing Frente";

    /// <summary>Aspect ratio of <see cref="picture"/>: width over height.</summary>
    public const float PictureShape = PictureWidth / PictureHeight;

    // The rectangle is as high as a standing man. The picture is larger, for hats, raised arms and jumps; all in metres.
    private const float ManHeight = 1.95f;
    private const float PictureWidth = 2.6f, PictureHeight = 3.1f, BelowFeet = 0.2f;
    private const float Headroom = 0.04f; // between the rectangle and the purse
    private const float CameraDistance = 8;
    private const float FirstStateEnd = 0.95f; // progress; at 1 the animator would return to its idle state
    private const float StagesAt = -100, StageSpacing = 12;
    private const int PixelStep = 128; // rounds the texture height up, because the renderer keeps a buffer for each size

    /// <summary>What a scene with a figure preloads. The rest of the folder belongs to the stadium.</summary>
    public static readonly string[] Models = ["Models/footballer", "Models/head_parts", "Models/sneakers"];

    private static readonly GameSlot<int> stagesMade = new();

    /// <summary>The animator state played each time the view is shown.</summary>
    public string pose = StandingPose;

    /// <summary>The captain's face each time the view is shown.</summary>
    public Expression expression;

    /// <summary>Dresses him as the player's captain each time the view is shown. Turn it off to use <see cref="dresser"/> yourself.</summary>
    public bool isCaptain = true;

    public RawImage picture = null!;

    private string? heldState;
    private string? firstState;
    private SceneObject? stage;
    private Tween? turning;
    private Camera camera = null!;
    private SceneObject man = null!;

    /// <summary>The model's <see cref="skinner"/>. Use it only while the view is shown.</summary>
    public skinner dresser => Man.Get<skinner>()!;

    /// <summary>The model, created on first use.</summary>
    public SceneObject Man
    {
        get
        {
            stage ??= BuildStage();
            stage.Active = Object.Shown;
            return man;
        }
    }

    /// <summary>Yaw in degrees from facing the viewer; positive turns him to the viewer's left.</summary>
    public float Turn
    {
        get;
        set
        {
            field = value;
            if (stage != null)
                man.Transform.LocalEulerAngles = new Vector3(0, 180 + value, 0);
        }
    }

    /// <param name="place">A rectangle of his standing height; his feet are at its lower edge.</param>
    public static FigureView AddTo(RectTransform place, string pose = StandingPose, float turn = 0, bool isCaptain = true)
    {
        float unitsPerMetre = place.Size.Y / ManHeight;
        var frame = RectTransform.Make("figure", place.Object).Pin(0.5f, 0, 0, -BelowFeet * unitsPerMetre, PictureWidth * unitsPerMetre, PictureHeight * unitsPerMetre);
        var picture = frame.Object.Add<RawImage>(image => image.CatchesPointer = false);
        if (isCaptain)
            place.Object.Add<RefreshPlayerSkinner>();
        return place.Object.Add<FigureView>(view =>
        {
            view.picture = picture;
            view.pose = pose;
            view.Turn = turn;
            view.isCaptain = isCaptain;
        });
    }

    public void Play(string state, float fade = 0.1f) => Man.Get<Animator>()!.FadeTo(state, fade);

    /// <summary>Scales them down together until no hat or hair reaches behind the purse. Their rectangles begin just below it.</summary>
    public static void ShrinkBelowPurse(params ReadOnlySpan<FigureView> figures)
    {
        float headwear = 0;
        foreach (var figure in figures)
            headwear = MathF.Max(headwear, figure.dresser.HeadwearHeight);
        foreach (var figure in figures)
            figure.picture.Transform.LocalScale = new Vector3(MathF.Min(1, (BelowFeet + ManHeight + Headroom) / (BelowFeet + ManHeight + headwear)));
    }

    /// <summary>Turns him to show his back, or his front again.</summary>
    public void TurnRound()
    {
        if (turning is not { IsRunning: true })
            turning = Tweens.Value(Turn, Turn > 90 ? Turn - 180 : Turn + 180, 0.35f, turn => Turn = turn, this);
    }

    /// <summary>Loops a state until the next <see cref="Hold"/> or until the view is hidden.</summary>
    public void Hold(string state, float fade = 0.1f)
    {
        firstState = null;
        Play(heldState = state, fade);
    }

    /// <summary>Plays a state once, then loops another as <see cref="Hold"/> does.</summary>
    public void PlayThenHold(string first, string then)
    {
        firstState = first;
        heldState = then;
        Play(first, 0);
    }

    /// <summary>The player's captain in his team's kit, with all that he wears.</summary>
    public void DressAsCaptain() => DressAsCaptain(OwnTeam.Country, OwnTeam.Kit);

    /// <summary>The player's captain, on loan to another country.</summary>
    public void DressAsCaptain(matchData.Team team) => DressAsCaptain(team.country!, team.camiseta);

    private void DressAsCaptain(ScriptableCountry country, int kit)
    {
        GetSavedData.SetAccessoriesData();
        dresser.initialSetupCustom(country, 0, kit, 0);
    }

    protected override void OnEnabled()
    {
        Play(pose, 0);
        if (!isCaptain)
            return;
        DressAsCaptain();
        dresser.Look(expression);
    }

    protected override void OnDisabled()
    {
        heldState = null;
        stage?.Active = false;
    }

    // FadeTo ignores the current state until it has finished, then restarts it.
    protected override void OnFrame()
    {
        if (heldState == null)
            return;
        var animator = Man.Get<Animator>()!;
        if (firstState == null || !animator.IsIn(firstState))
            Play(heldState);
        else if (animator.Progress >= FirstStateEnd)
            Play(heldState, fade: 0.35f);
    }

    protected override void OnDestroyed() => stage?.Destroy();

    // Resizes the render texture to at least one texel per screen pixel.
    protected override void OnLateFrame()
    {
        var frame = (RectTransform)picture.Transform;
        float pixels = frame.Size.Y * MathF.Abs(Object.GetAbove<Canvas>()!.Transform.Scale.Y);
        int height = Math.Max(1, (int)MathF.Ceiling(pixels / PixelStep)) * PixelStep;
        if (camera.Target!.Height != height)
            picture.Texture = camera.Target = new Texture((int)(height * PictureShape), height);
    }

    private SceneObject BuildStage()
    {
        if (Scenes.Find<CameraTshirtNumber>() == null)
            CameraTshirtNumber.Make();
        var made = new SceneObject(Object.Name + " stage") { Transform = { LocalPosition = new Vector3(stagesMade.Value++ % 64 * StageSpacing, 0, StagesAt) } };
        man = new SceneObject("T-Pose_player(Clone)", made) { Transform = { LocalEulerAngles = new Vector3(0, 180 + Turn, 0) } };
        FootballerModel.AddTo(man, isFine: true);
        var eye = new SceneObject("Camera", made) { Transform = { LocalPosition = new Vector3(0, PictureHeight / 2 - BelowFeet, -CameraDistance) } };
        camera = eye.Add<Camera>(lens =>
        {
            lens.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(PictureHeight / 2 / CameraDistance));
            lens.Near = CameraDistance / 2;
            lens.Far = CameraDistance * 1.5f;
            lens.Background = Style.Color("ink").Faded(0);
            lens.Target = new Texture(1, 1);
        });
        return made;
    }
}
