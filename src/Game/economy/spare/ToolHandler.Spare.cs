/*
 * A press changes currentPosition by one row at once, and the closure that StepRow leaves in
 * onUpdate then slides the content to that row and clears itself on arrival.
 */
namespace Sevens.Economy;

// Stepping by rows, for arrow buttons. No grid has them.
public partial class ToolHandler
{
    public float speed = 10;
    public int offsetToReachDown = 2;

    /// <param name="count">Has no effect: one entry is added.</param>
    public void AddElement(int index, int count) => availableButtons.Add(buttons[index]);

    public void OnPressUp()
    {
        if (currentPosition >= 1)
            StepRow(-1);
    }

    public void OnPressDown()
    {
        if (currentPosition < buttons.Count - offsetToReachDown)
            StepRow(1);
    }

    private void StepRow(int direction)
    {
        currentPosition += direction;
        onUpdate = () =>
        {
            float target = elementDistance * currentPosition - offset;
            float now = Vector2.Dot(localRec!.AnchoredPosition, vectorY);
            now += direction * Time.Delta * (speed + MathF.Abs(target - now));
            // Multiplying by direction lets one test serve both ways: past a target of 100, 103
            // going down and 97 going up both give 3 and snap to 100.
            if (direction * (now - target) > 0)
            {
                now = target;
                onUpdate = null;
            }

            localRec.AnchoredPosition = vectorY * now;
        };
    }
}
