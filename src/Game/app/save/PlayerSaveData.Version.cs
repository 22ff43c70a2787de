using System.Text.Json.Nodes;

namespace Sevens.App;

// Telling a captain who has changed from one who has not.
public sealed partial class PlayerSaveData
{
    // What time moves, what comes with the game, and what belongs to this machine alone.
    private static readonly string[] notHis =
    [
        nameof(energy), nameof(energyDate), nameof(addedCoins), nameof(addedHardCoins), nameof(addedEnergy),
        nameof(coinLimitedDate), nameof(coinLimitedSelected), nameof(coinPackBuyed),
        nameof(drinkLimitedDate), nameof(drinkLimitedSelected), nameof(drinkPackBuyed),
        nameof(starterPackDate), nameof(actualPack), nameof(packsCuantity), nameof(matchCounterForPacksAndSurprise), nameof(PP_Mission_Active),
        nameof(staminaMinCapacity), nameof(staminaMaxCapacity), nameof(staminaMinValue), nameof(staminaMaxValue), nameof(staminaValues),
        nameof(speedMinCapacity), nameof(speedMaxCapacity), nameof(speedMinValue), nameof(speedMaxValue),
        nameof(tackleMinCapacity), nameof(tackleMaxCapacity), nameof(tackleMinValue), nameof(tackleMaxValue),
        nameof(precisionMinCapacity), nameof(precisionMaxCapacity), nameof(precisionMinValue), nameof(precisionMaxValue),
        nameof(unbooked), nameof(paidCompetitions), nameof(endedCompetitions), nameof(signInRewarded), nameof(version),
        "unfinishedMatch", // of older games
    ];

    /// <summary>Numbers what he has earned, bought or chosen since the last call.</summary>
    public void NoteChanges() => version.Note(HashContent(ToJson()));

    /// <summary>Counts everything until now as known, such as what loading him here has filled in.</summary>
    public void ForgetChanges() => version.content = HashContent(ToJson());

    /// <summary>A save of an older game lacks the newest fields. They must not count as a change of his, or he is asked about two captains.</summary>
    /// <param name="json">What this record was read from.</param>
    private void ForgetNewFields(string json)
    {
        if (version.IsNumbered && version.content == HashContent(json))
            ForgetChanges();
    }

    private string HashContent(string json)
    {
        var his = JsonNode.Parse(json)!.AsObject();
        his[nameof(coins)] = coins + addedCoins;
        foreach (string field in notHis)
            his.Remove(field);
        return Ciphers.Md5(his.ToJsonString());
    }
}
