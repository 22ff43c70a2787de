/*
 * Extends the main buttons piece with a pack offer and a rewarded advert button. Build lays out
 * the offers on the main page first, because the later steps look up their places and buttons by
 * name. The pack button and its checker refer to each other, while the advert button cycles
 * through rewards read from a list.
 */
using static Sevens.Economy.ButtonAdsRewardsCycling;

namespace Sevens.Economy;

/// <summary>Adds the pack and the advert button to the right edge of the start screen.</summary>
internal static class StartScreenOffers
{
    private const string RewardsFile = "IconsData/advertRewards";

    public static void Register() => MenuScene.Extend(ComponentUIID.main_buttons, Build);

    private static void Build(MenuPiece piece)
    {
        ScreenLayout.Build("start_offers", piece.Root.Get<StartPages>()!.mainPage);
        AddPack(piece);
        piece.Root.Add<SurpriseChecker>();
        AddAdvertButton(piece);
    }

    private static void AddPack(MenuPiece piece)
    {
        var button = piece.Find<Button>("pack");
        // ButtonPack.OnEnabled reads checker.packID, so the button stays inactive while its
        // checker is still unset.
        button.Object.Active = false;
        var pack = button.Object.Add<ButtonPack>(pack =>
        {
            pack.picture = piece.Find<Image>("pack picture");
            pack.changeButtton = piece.Find<Button>("menu/play");
            pack.remainingTime = new Countdown(piece.Find<Label>("pack time"), key: null);
        });
        // The checker sits on the root, not on the button it controls, so hiding the button leaves
        // it running.
        pack.checker = piece.Root.Add<buttonPackChecker>(guard => guard.button = pack);
        button.Clicked.Add(pack.OnClick);
    }

    private static void AddAdvertButton(MenuPiece piece)
    {
        var holder = piece.Place("advert holder");
        var button = piece.Find<Button>("advert");
        var list = UtilsTools.ReadRecord<RewardList>(RewardsFile);
        var cycle = holder.Add<ButtonAdsRewardsCycling>(cycle =>
        {
            cycle.buttonViewContainer = button.Object;
            cycle.mainAnimator = holder.Add<CanvasGroup>();
            // Enum.Parse throws if a row's type is not an exact AdRewardType name. The rewards
            // share one amount label.
            cycle.rewards = list.rewards.ConvertAll(row =>
                new AdReward(Enum.Parse<AdRewardType>(row.type), row.qty, piece.Place("reward " + row.type), piece.Find<Label>("reward amount"), row.probabilityToShow));
        });
        button.Clicked.Add(cycle.OnClick);
    }

    private sealed class RewardList
    {
        public List<RewardRow> rewards { get; set; } = [];
    }

    private sealed class RewardRow
    {
        /// <summary>
        /// Serves both as the enum name and as the end of the place name "reward " + type, so the
        /// layout needs a place for each type listed.
        /// </summary>
        public string type { get; set; } = "";
        public int qty { get; set; }
        public float probabilityToShow { get; set; }
    }
}
