namespace Sevens.Economy;

/// <summary>Shows the coins won in the match on the result screen.</summary>
public sealed class CoinsResultsText : Component
{
    public Label text = null!;

    /// <summary>What is hidden when nothing was won.</summary>
    public SceneObject prize = null!;

    protected override void OnEnabled()
    {
        updateCoins();
        prize.Active = PlayerSaveData.Instance.addedCoins > 0;
    }

    public void updateCoins() => text.Text = $"+{PlayerSaveData.Instance.addedCoins}";
}
