namespace Sevens.Appearance;

// The captain's purchasable items.
public sealed partial class skinner
{
    private Haircut haircut = new(-1, "");
    private Color haircutColor;
    private int hat = -1;

    /// <summary>Animator states of the goal celebrations, by item number.</summary>
    public string[] cheerAnims => Resources.Need<TextFile>("ItemLists/cheers").Lines;

    private Haircut OwnHair => new(looks.pelo - 1, string.Join('_', new[] { looks.pelo2, looks.pelo3, looks.pelo4 }.Where(piece => piece > 0).Select(piece => piece - 1)));
    private int OwnBeard => looks.barba - 1;

    /// <summary>
    /// Equips one item, or removes the item of that kind. Removing hair or a beard restores the footballer's own, except that the home captain,
    /// who is the player's, is then shaved, like a rival whose profile says <see cref="PlayerInfoAux.Shaved"/>.
    /// </summary>
    /// <param name="teamid">The side whose captain's hair colour is used: 0 home, 1 away.</param>
    /// <param name="id">Its kind, such as "hair1".</param>
    /// <param name="index">Its number, -1 for nothing.</param>
    /// <param name="textureORobject">For clothes: 0 is a texture, 1 a mesh.</param>
    /// <param name="extraHair">Extra pieces of a haircut, such as "9_14".</param>
    /// <param name="save">The side whose captain keeps the item in <see cref="matchData"/>; -1 only shows it.</param>
    public void AssignItem(int teamid, string id, int index, int textureORobject, string extraHair, int save)
    {
        var record = save >= 0 ? matchData.Instance.items[save] : null;
        int tone = matchData.Instance.items[teamid].colorHair;
        var dye = index >= 0 && tone >= 0 ? Tone(coloresPelo, tone) : hairColor;
        switch (id)
        {
            case "snicker":
                record?.Snickers = index;
                Kit[SneakersSlot]!.Picture = index < 0 ? Resources.Need<Texture>("Models/sneakers") : GetItemTexture("sneakers", index);
                break;
            case "hair1":
                record?.hair1 = index;
                record?.extraHair = extraHair;
                ShowHair(index < 0 ? OwnHair : new Haircut(index, extraHair), dye);
                break;
            case "hair2":
                record?.hair2 = index;
                ShowBeard(index == -1 && teamid != 0 ? OwnBeard : index, dye);
                break;
            case "head":
                record?.head = index;
                hat = index;
                Hats.Clear();
                Hats.Add(index, skinColor, hairColor);
                ShowHair(haircut, haircutColor);
                break;
            case "legs":
                record?.leg = index;
                record?.legType = textureORobject;
                PutOn(LegsSlot, textureORobject == 0 ? GetItemTexture("piernas", index) : null);
                Wear(legsobj, textureORobject == 0 ? -1 : index);
                break;
            case "torso":
                record?.torso = index;
                record?.torsoType = textureORobject;
                PutOn(TorsoSlot, textureORobject == 0 ? GetItemTexture("torsos", index) : null);
                Wear(torsoobj, textureORobject == 0 ? -1 : index);
                break;
            case "hands":
                record?.hand = index;
                record?.handType = textureORobject;
                PutOn(HandsSlot, textureORobject == 0 ? GetItemTexture("manos", index) : null);
                Wear(Wristbands, textureORobject == 0 ? -1 : index);
                break;
            case "cheer":
                record?.Cheer = index;
                if (index >= 0)
                    Object.Get<Animator>()!.FadeTo(cheerAnims[index]);
                break;
        }
    }

    /// <summary>Puts on everything that a side's captain wears.</summary>
    public void SetIntialItems(int teamid)
    {
        var worn = matchData.Instance.items[teamid];
        worn.extraHair = worn.extraHair.Replace("\r", "");
        Assign("snicker", worn.Snickers);
        Assign("head", worn.head);
        Assign("hair2", worn.hair2);
        AssignItem(teamid, "hair1", worn.hair1, -1, worn.extraHair, -1);
        Assign("legs", worn.leg, worn.legType);
        Assign("torso", worn.torso, worn.torsoType);
        Assign("hands", worn.hand, worn.handType);

        void Assign(string id, int index, int type = -1) => AssignItem(teamid, id, index, type, "", -1);
    }

    /// <summary>The texture of an item.</summary>
    /// <param name="id">Name of a texture list in "ItemLists", such as "sneakers".</param>
    /// <returns>Null if the index is out of range.</returns>
    public static Texture? GetItemTexture(string id, int index)
    {
        string[] names = Resources.Need<TextFile>("ItemLists/" + id).Lines;
        return index >= 0 && index < names.Length ? Resources.Load<Texture>("customization items/" + names[index]) : null;
    }

    private void TakeItemsOff()
    {
        hat = -1;
        Hats.Clear();
        Wristbands.Clear();
        legsobj.Clear();
        torsoobj.Clear();
        Kit[SneakersSlot]!.Picture = Resources.Need<Texture>("Models/sneakers");
        PutOn(LegsSlot, null);
    }

    /// <summary>Shows one piece of a kind and hides the others; -1 hides all.</summary>
    private void Wear(PieceHook kind, int index)
    {
        kind.Clear();
        kind.Add(index, skinColor, hairColor);
    }

    private void ShowHair(Haircut wanted, Color color)
    {
        haircut = wanted;
        haircutColor = color;
        var seen = Headwear.Current.Under(hat, wanted);
        Hair.Clear();
        bool hasSideburns = Add(seen.Number);
        foreach (string piece in seen.Extra.Split('_'))
        {
            if (int.TryParse(piece, out int number))
                hasSideburns |= Add(number);
        }

        Body[BrowsSlot]!.Color = color;
        Body[SideburnsSlot]!.Color = hasSideburns ? color : skinColor;

        bool Add(int number)
        {
            Hair.Add(number, skinColor, color);
            return number >= 0 && Array.IndexOf(Headwear.Current.bareTemples, number) < 0;
        }
    }

    private void ShowBeard(int number, Color color)
    {
        Beards.Clear();
        Beards.Add(number, skinColor, color);
    }
}
