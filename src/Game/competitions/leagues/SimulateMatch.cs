namespace Sevens.Competitions;

/// <summary>Debug button: records the next match day with random goals.</summary>
public sealed class SimulateMatch : Component
{
    public LigueManager ligueManager = null!;

    // Own goals, and the rival's.
    public Label result1 = null!, result2 = null!;

    public void OnSimulateMatch()
    {
        if (!ligueManager.IsDataLoaded())
            return;
        int own = Chance.Int(0, 4), other = Chance.Int(0, 4);
        ligueManager.SimulateMatchs(own, other);
        result1.Text = own.ToString();
        result2.Text = other.ToString();
        ligueManager.SaveData();
        ligueManager.RestartBoard();
    }
}
