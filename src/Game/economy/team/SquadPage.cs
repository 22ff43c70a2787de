/*
 * Redraws the formation tab whenever it is enabled, reading the stats from the save, the
 * customized player from the match settings, and the colours, numbers and names from the team's
 * country.
 */
namespace Sevens.Economy;

/// <summary>The tab "Formation" of "My team": the squad's shirts on the board, and the captain's card with his stats.</summary>
public sealed class SquadPage : Component
{
    /// <summary>The goalkeeper's first.</summary>
    public SceneObject[] shirts = [];

    public Label captainName = null!;

    /// <summary>Speed, precision, tackling, breath.</summary>
    public Image[] stats = [];

    protected override void OnEnabled()
    {
        var record = PlayerSaveData.Instance;
        var settings = matchData.Instance;
        var country = OwnTeam.Country;
        for (int i = 0; i < shirts.Length; i++)
        {
            // Index 0 is the goalkeeper, who takes the first sleeve colour; the others take the
            // first colour of the kit in use.
            ScreenLayout.Find<Image>(shirts[i], "shirt").Color = i == 0 ? country.keeperSleeves[0] : country.kitColors[OwnTeam.Kit][0];
            ScreenLayout.Find<Label>(shirts[i], "number").Text = skinner.ShirtNumberOf(country, i, 0).ToString();
            ScreenLayout.FindPlace(shirts[i], "ring").Object.Active = i == settings.playerToCustomize;
        }

        captainName.Text = skinner.NameOf(country, settings.playerToCustomize, 0);
        // The cast has to come before the division: 40 of 100 fills 0.4, while whole numbers would
        // give 0.
        stats[0].Fill = (float)record.speed / record.speedMaxCapacity;
        stats[1].Fill = (float)record.precision / record.precisionMaxCapacity;
        stats[2].Fill = (float)record.tackle / record.tackleMaxCapacity;
        stats[3].Fill = (float)record.stamina / record.staminaMaxCapacity;
        EventManager.TriggerEvent(GameEvents.UpdateNames);
    }
}
