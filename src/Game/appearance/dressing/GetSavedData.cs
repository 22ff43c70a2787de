namespace Sevens.Appearance;

/// <summary>
/// Copies the equipped items from the save data into the captain's look. An item id such as "legs_3_t" holds the kind, the number
/// and, for clothes, "t" for a texture (otherwise a mesh). Haircuts list extra pieces: "hair1_2_9_14".
/// </summary>
public sealed class GetSavedData : Component
{
    protected override void OnCreated() => SetAccessoriesData();

    public static void SetAccessoriesData()
    {
        foreach (var (item, state) in PlayerSaveData.Instance.states)
        {
            if (state == PlayerSaveData.state_type.equiped)
                PutOn(item);
        }
    }

    /// <summary>Writes one item into the look of the player's captain. An id that cannot be read changes nothing.</summary>
    public static void PutOn(string item)
    {
        var name = item.Split('_');
        var captain = matchData.Instance.items[0];
        if (name.Length < 2 || !int.TryParse(name[1], out int number))
            return;
        int type = name is [_, _, "t", ..] ? 0 : 1;
        switch (name[0])
        {
            case "hands" when name.Length > 2:
                captain.hand = number;
                captain.handType = type;
                break;
            case "legs" when name.Length > 2:
                captain.leg = number;
                captain.legType = type;
                break;
            case "torso" when name.Length > 2:
                captain.torso = number;
                captain.torsoType = type;
                break;
            case "hair1":
                captain.hair1 = number;
                captain.extraHair = number < 0 ? "" : string.Join('_', name.Skip(2).Take(3));
                break;
            case "hair2": captain.hair2 = number; break;
            case "head": captain.head = number; break;
            case "snicker": captain.Snickers = number; break;
            case "cheer": captain.Cheer = number; break;
            case "colorHair": captain.colorHair = number; break;
            case "colorSkin": captain.colorSkin = number; break;
            case "balls": captain.Ball = number; break;
            case "stadiums": captain.stadium = number; break;
        }
    }
}
