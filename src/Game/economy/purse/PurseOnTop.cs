namespace Sevens.Economy;

/// <summary>Lifts the purse's canvas just above the highest open pop-up that has <see cref="ShowsPurse"/>.</summary>
public sealed class PurseOnTop : Component
{
    private readonly List<ShowsPurse> popUps = [];
    private Canvas canvas = null!;
    private int ownOrder;

    protected override void OnCreated()
    {
        canvas = Object.Get<Canvas>()!;
        ownOrder = canvas.Order;
    }

    protected override void OnLateFrame()
    {
        popUps.Clear();
        Scenes.FindAll(popUps);
        int order = ownOrder;
        foreach (var popUp in popUps)
            order = Math.Max(order, popUp.Object.GetAbove<Canvas>()!.Order);

        // Of two canvases with one order the nearer is on top.
        canvas.Order = order;
        canvas.PlaneDistance = 0;
    }
}
