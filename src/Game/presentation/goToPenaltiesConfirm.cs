namespace Sevens.Presentation;

/// <summary>Asks after a draw: penalties, the same again, or the menu?</summary>
public class goToPenaltiesConfirm : Component
{
    public controllersManager controlMan = null!;

    public void setCallbacks(Action toPenalties, Action rematch, Action toMenu) { }
}
