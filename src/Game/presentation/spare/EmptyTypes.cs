namespace Sevens.Presentation;

// Components without behaviour that no scene uses.

public sealed class SoundManager : Component;

public sealed class animateRadius : Component;

public sealed class movecamera : Component
{
    public Camera? maincamera;
}
