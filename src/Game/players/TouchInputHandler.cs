namespace Sevens.Players;

/// <summary>
/// The pad on the screen: measures swipes, tells a short press from a long one, and owns the panels for attack, defence and
/// penalties. Its gestures belong to the person of slot 0.
/// </summary>
public class TouchInputHandler : Component
{
    /// <summary>Pixels from which a drag is a swipe.</summary>
    public float distanceToBeSwipe = 180;

    /// <summary>Charge from which a one-button kick is a lob.</summary>
    public float chargeFactorToLob = 0.6f;

    /// <summary>Seconds from which the jump button means a spin.</summary>
    public float timeToJump = 0.1f;

    /// <summary>One button gives both jump and spin.</summary>
    public bool SpinAndJumpWithOneButton = true;

    // ---- the pad

    public SceneObject? attack;
    public SceneObject? defense;
    public SceneObject? penalty;
    public SceneObject? penaltygk;
    public Sprite? fondoAttack;
    public Sprite? fondoDefense;
    public Image? baseImage;
    public Button? jumpButton;
    public Button? passForward;
    public Button? switchAttack;
    public Label? jumpSpin_txt;
    public Image? jumpSpinImg;
    public Sprite? jumpSprite;
    public Sprite? spinSprite;

    // ---- hints of the lesson

    public SceneObject? arrowForTutorial;
    public SceneObject? shootForTutorial;
    public SceneObject? passForTutorial_Normal;
    public SceneObject? passForTutorial_Easy;
    public SceneObject? slideNormal;
    public SceneObject? slideSimple;
    public SceneObject? simpleShoot;

    protected override void OnFrame() { }

    /// <summary>Stretches the panels to the screen.</summary>
    public void OnStart() { }

    public void OnSlideDown() { }

    /// <summary>Ends a gesture, so that it can be read.</summary>
    public void OnSlideUp() { }

    public void OnShootDown() { }

    public void OnShootUp() { }

    public void OnJumpSpinDown() { }

    public void OnJumpSpinUp() { }
}
