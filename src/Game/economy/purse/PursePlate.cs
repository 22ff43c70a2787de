namespace Sevens.Economy;

/// <summary>
/// A plate of the purse. The mouse can always click it, but it takes the focus only on the start screen's first page:
/// other screens have their own order of controls. It is locked in a first run, and on the result screen:
/// coins from the shop would confirm the pending prize, which "Double it!" and "Rematch" still work with.
/// </summary>
public sealed class PursePlate : Component
{
    protected override void OnFrame()
    {
        Object.Get<Button>()!.Interactable = TutorialManager.FTUEstep == 0 && Scenes.Find<EarnCoins>() == null;
        bool takesFocus = Scenes.Find<StartPages>() is { IsOnPlayPage: false };
        var bar = Object.Get<NoNavigableButton>();
        if (takesFocus)
        {
            bar?.Destroy();
        }
        else if (bar == null)
        {
            Object.Add<NoNavigableButton>();
            if (Focus.Current?.Object == Object)
                Focus.Current = null;
        }
    }
}
