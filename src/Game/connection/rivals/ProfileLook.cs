/*
 * Copies the worn items, colours and stadium field by field into a look record that the caller
 * owns, overwriting what it held.
 */
namespace Sevens.Connection;

/// <summary>Copies the look of a profile into the match set-up.</summary>
internal static class ProfileLook
{
    /// <summary>Neither the team nor the three stats.</summary>
    public static void CopyLookTo(this PlayerInfoAux profile, matchData.Items look)
    {
        // The kit is left out too: LoadOpponent puts shirtNumber into the away team, and DressAs
        // passes it to the dresser. LoadOpponent adds the stats itself after this call.
        look.Ball = profile.Ball;
        look.Snickers = profile.Snickers;
        look.Cheer = profile.Cheer;
        look.Accessory = profile.Accessory;
        look.hair1 = profile.hair1;
        look.hair2 = profile.hair2;
        look.extraHair = profile.extraHair;
        look.head = profile.head;
        look.leg = profile.leg;
        look.legType = profile.legType;
        look.torso = profile.torso;
        look.torsoType = profile.torsoType;
        look.hand = profile.hand;
        look.handType = profile.handType;
        look.stadium = profile.stadium;
        look.colorHair = profile.colorHair;
        look.colorSkin = profile.colorSkin;
        look.camisetaNumber = profile.camisetaNumber;
    }
}
