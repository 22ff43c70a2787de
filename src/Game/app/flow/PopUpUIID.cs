/*
 * Member names serve as text: AddPopUp and Extend in MenuScene turn them into strings, the first
 * to register a scene and the second to find its extensions, so renaming a member renames its
 * scene.
 */
namespace Sevens.App;

/// <summary>The pop-ups of the menu, by their scene names.</summary>
public enum PopUpUIID
{
    popupChallengeFinish,
    popupChallengeFinishAway,
    popupChallengeReceived,
    popupChallengeSent,
    popupControllerMobile,
    popupDivision,
    popupEnergyDrinkStore,
    popupMoreCoins,
    popupOutOfEnergy,
    popupSettings,
    popupFacebookFriends,
    popupJoinFacebook,
    popupUpgrades,
    popupYesNoLeft,
    popupYesNoRight,
    popupOk,
    popupRate,
    popupTutorial,
    popupPack001,
    popupPack002,
    popupPack003,
    popupSurprise,
    popupSurpriseReward,
    popupMusicService,
}
