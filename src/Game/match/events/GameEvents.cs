namespace Sevens.Match;

/// <summary>
/// The name of every event of <see cref="EventManager"/>, with who raises it and what its <see cref="EventData"/> holds.
/// "content/Sound/UISoundsManager.json" names events by these texts, so they must not change.
/// </summary>
public static class GameEvents
{
    // ---- The course of a match

    public const string Welcome = "welcome"; // GameManagerState_Delay: the teams stand on the pitch. No payload.
    public const string StartGame = "startGame"; // GameManagerState_Intro: somebody pressed to begin. No payload.
    public const string MatchStart = "match start"; // GameManagerState_Intro, when it ends. No payload.
    public const string WeatherSunny = "weatherSunny"; // GameManagerState_Intro, in the noon stadium. No payload.
    public const string WeatherAfternoon = "weatherAfternoon"; // GameManagerState_Intro, in the afternoon stadium. No payload.
    public const string WeatherNight = "weatherNight"; // GameManagerState_Intro, in the night stadium. No payload.
    public const string WeatherRain = "weatherRain"; // GameManagerState_Intro, in the rainy stadium. No payload.
    public const string WeatherSnow = "weatherSnow"; // GameManagerState_Intro, in the snowy stadium. No payload.
    public const string KickOff = "kickOff"; // The intro, half-time and goal phases. intData: after a goal, the side that kicks off.
    public const string Goal = "goal"; // GameManagerState_Goal. gamePlayer: the scorer; intData: 1 for the left goal, 0 for the right one.
    public const string NearGoal = "neargoal"; // The match phases, for a near miss. intData: the attacking side.
    public const string Lateral = "lateral"; // The match phases, for a throw-in. intData: the side that throws.
    public const string Corner = "corner"; // GameManagerState_Corner. intData: the side that touched the ball last.
    public const string GoalKick = "goalkick"; // GameManagerState_GoalKick. intData: always 1.
    public const string ChangeTeamSide = "changeteamside"; // SimpleGameManager, when possession changes. intData: the side that has the ball now.
    public const string GoalkeeperSave = "goalkeeperSave"; // GameManagerState_PlayOn, with every near miss. gamePlayer: the defending goalkeeper.
    public const string TimeEnd = "timeend"; // The phases that end a half. No payload.
    public const string FirstTimeEnd = "firsttimeend"; // GameManagerState_FirstTimeEnd. No payload.
    public const string PenaltyKick = "penaltyKick"; // GameManagerState_SimplePenalty, and the end of a match that goes to a shoot-out. No payload.
    public const string StartPenalty = "startPenalty"; // Both penalty phases. gamePlayer: the taker; intData: his side, 0 in a shoot-out.
    public const string SimplePenalty = "simplePenalty"; // GameManagerState_SimplePenalty. gamePlayer: the taker; intData: his side.
    public const string FinalPenalties = "finalPenalties"; // GameManagerState_PenalTopDown: the shoot-out begins. gamePlayer: the first taker.
    public const string NextPenalty = "nextPenalty"; // GameManagerState_PenalTopDown: the sides change for the next kick of the shoot-out. No payload.
    public const string PenaltyGoal = "penaltyGoal"; // GameManagerState_PenaltiesOn: a kick of the shoot-out went in. No payload.
    public const string EndPenalties = "endPenalties"; // GameManagerState_End, after every match, with or without a shoot-out. No payload.
    public const string Tie = "tie"; // The end phases, for a draw. No payload.
    public const string EndMatch = "endMatch"; // GameManagerState_End. No payload.
    public const string CoinsWin = "coinsWin"; // GameManagerState_End, when the match pays coins. No payload.
    public const string ShowResults = "showResults"; // Nobody raises it; GameSoundManager would read out the score 4 s later. No payload.
    public const string VoiceResults = "voiceResults"; // GameManagerState_SecondTimeEnd and GameSoundManager: the score is read out. No payload.
    public const string StartReplay = "startReplay"; // replayManager. No payload.

    // ---- The ball

    public const string BallRecover = "ball recover"; // Ball and GoalieBlockCollider. gamePlayer: who won or blocked the ball.
    public const string PlayerTouch = "playertouch"; // Ball. gamePlayer: who touched it.
    public const string BallBounce = "ballbounce"; // Ball, on the ground. vector3Data: where; floatData: its vertical speed on arrival.
    public const string GoalPost = "goalpost"; // GoalPost. vector3Data: the ball's velocity.
    public const string HitByBall = "hitByBall"; // CollideDetect. gamePlayer: who was hit.

    // ---- Footballers

    public const string Pass = "pass"; // The passing states. gamePlayer: the passer; vector3Data: the ball's velocity; floatData: the charge.
    public const string Lobbing = "lobbing"; // GamePlayerState_Lobbing. gamePlayer: the kicker; floatData: the charge.
    public const string Center = "center"; // GamePlayerState_Lobbing, for a cross. gamePlayer: the kicker; floatData: the charge.
    public const string Shoot = "shoot"; // GamePlayerState_Shooting, for a shot at the goal. gamePlayer: the shooter; floatData: the charge.
    public const string OnlyShoot = "onlyShoot"; // The kicking states, for a kick that does not count as a shot. gamePlayer: the kicker.
    public const string Clear = "clear"; // GamePlayerState_Shooting and GamePlayerState_GoalKeeperClear, for a clearance. gamePlayer: the kicker.
    public const string Header = "header"; // GamePlayerState_Kicking. gamePlayer: who headed the ball.
    public const string KickPenalty = "kickPenalty"; // GamePlayerState_PenaltyKick. gamePlayer: the taker; intData: his comingFromPenalties.
    public const string Jump = "jump"; // GamePlayerState_Kicking, for a ball in the air. gamePlayer: who jumps.
    public const string JumpTry = "jumpTry"; // GamePlayerState_DodgeAir. gamePlayer: who jumps.
    public const string Land = "land"; // The states that jump, dive or fall. gamePlayer: who hits the ground.
    public const string Smoke = "smoke"; // GamePlayerMover, during a sprint. human: the runner.
    public const string Tack = "tack"; // GamePlayerState_Tackle, a standing tackle. gamePlayer: the tackler.
    public const string Tackle = "tackle"; // GamePlayerState_SlideTackling, when the slide begins. gamePlayer: the tackler.
    public const string SlideTackle = "slideTackle"; // GamePlayerState_SlideTackling, when the slide hits. gamePlayer: the tackler.
    public const string FoulVibration = "foulvibration"; // GamePlayerState_SlideTackling, when it fells a man. gamePlayer: the tackler.
    public const string Foul = "foul"; // GamePlayerState_SlideTackling, outside the area. gamePlayer: the offender.
    public const string Penalty = "penalty"; // GamePlayerState_SlideTackling, for a foul in the area. gamePlayer: the offender.
    public const string PushTry = "pushTry"; // GamePlayerState_TryToHit. gamePlayer: who pushes.
    public const string PushHit = "pushhit"; // GamePlayerState_TryToHit, when the push lands. gamePlayer: who pushes; intData: 1 if a person drives the victim.
    public const string GoalkeeperClear = "goalkeeperclear"; // GamePlayerState_Saving and GoalieBlockCollider, for a parry. gamePlayer: the goalkeeper; floatData: the ball's squared speed.
    public const string Catch = "catch"; // Nobody raises it; GameSoundManager would play a catch. floatData: the ball's squared speed.
    public const string GoalkeeperPass = "goalkeeperPass"; // Nobody raises it; GameSoundManager would play a throw. No payload.
    public const string Time = "time"; // GamePlayerState, while a restart or a held ball is counted down. gamePlayer: who has the ball; intData: the second.
    public const string AlonePlayer = "alonePlayer"; // IAManager: an attacker has broken away. No payload.

    // ---- Commentary and power-ups

    public const string HatTrick = "hattrick"; // GameStats. intData: as for the goal that completes it.
    public const string OnlyOneTeamIsPlaying = "onlyOneTeamIsPlaying"; // GameStats, at a score of 2-0. intData: as for the goal that makes it.
    public const string GoalkeeperImpossible = "goalkeeperImpossible"; // GameStats, after three saves in a row by one side. No payload.
    public const string MatchIncredible = "matchIncredible"; // GameStats, after half-time, if both sides have two goals or more. No payload.
    public const string HurryUpVoice = "hurryUpVoice"; // GameStats, when time runs out. No payload.
    public const string MustWin = "mustWin"; // GameStats, early in a match that must be won. No payload.
    public const string PowerUpSpeed = "PowerUpSpeed"; // GameStats.RunPowerUpSpeed. intData: the side.
    public const string PowerUpTackle = "PowerUpTackle"; // GameStats.RunPowerUpTackle. intData: the side.
    public const string PowerUpSuperShoot = "PowerUpSuperShoot"; // GameStats.RunPowerUpShoot. intData: the side.
    public const string PowerUpPowerBar = "PowerUpPowerBar"; // Nobody raises it; GameSoundManager would announce it. intData: the side.
    public const string PowerUpDoubleGoal = "PowerUpDoubleGoal"; // Nobody raises it; GameSoundManager would announce it. intData: the side.

    // ---- Tutorial lessons

    public const string TutorialMove = "tutorialMove"; // The lesson of that name, when it begins. No payload.
    public const string TutorialRun = "tutorialRun"; // The lesson of that name, when it begins. No payload.
    public const string TutorialPass = "tutorialPass"; // The lesson of that name, when it begins. No payload.
    public const string TutorialSlideTackle = "tutorialSlideTackle"; // The lesson of that name, when it begins. No payload.
    public const string TutorialJump = "tutorialJump"; // The lesson of that name, when it begins. No payload.
    public const string TutorialSpin = "tutorialSpin"; // The lesson of that name, when it begins. No payload.
    public const string TutorialShoot = "tutorialShoot"; // The lesson of that name, when it begins. No payload.

    // ---- Menus

    public const string OnMenu = "OnMenu"; // LoadMultipleScenes, once, when the menu has loaded. No payload.
    public const string OnSceneLoaded = "OnSceneLoaded"; // LoadMultipleScenes, at the end of a screen change. No payload.
    public const string MissionRewardMessage = "PP_MissionsReward_Message"; // PlayerProgressButton: a reward waits. stringData: the mission's icon.
    public const string ActivateProgressButton = "PP_ActivateButton"; // ActivatePlayerProgressIcon. No payload.
    public const string PopUpClosed = "PopUpClosed"; // LoadMultipleScenes. No payload.
    public const string OnPauseMenu = "onPauseMenu"; // pauseGame, when the pause opens. No payload.
    public const string BackToGame = "backToGame"; // pauseGame, when the pause closes. No payload.
    public const string UpdateNames = "updateNames"; // Whoever changes the player's name; AvatarsHandler redraws. No payload.
    public const string AddCoins = "addCoins"; // Whoever has granted pending coins; the purse confirms, animates and saves. No payload.
    public const string AddHardCoins = "addHardCoins"; // Whoever has granted bills; the purse animates and saves. No payload.
    public const string AddEnergy = "addEnergy"; // Whoever has granted energy; the purse animates and saves. No payload.
    public const string UpdateEnergy = "updateEnergy"; // Whoever changes the energy or its ceiling; the bars redraw. No payload.
    public const string UpdateDrinkItems = "updateDrinkItems"; // Whoever changes the drinks that the player owns; the bag rebuilds. No payload.
    public const string ButtonPackOnEnable = "buttonPackOnEnable"; // buttonPackChecker, when it is enabled. No payload.
    public const string UseCoins = "useCoins"; // PlayerSaveData, when coins or bills are spent. No payload.
    public const string SelectedFormation = "selectedFormation"; // formacionesMenu, when it starts the match. No payload.
    public const string TabChallenge = "TabChallenge"; // tabSelect, on the sofa's card. No payload.
    public const string TabPractice = "TabPractice"; // tabSelect, on the world tour's card. No payload.
    public const string UISelectContinent = "UISelectContinent"; // The country choosers. intData: the continent.
    public const string UICountrySelect = "UICountrySelect"; // The country choosers, for the announcer to say the country. intData: the country.

    // ---- Menu sounds: any screen raises them, UISoundManager plays the row of its table. No payload.

    public const string UISelect = "UISelect";
    public const string UICancel = "UICancel";
    public const string UINext = "UINext";
    public const string UIPrevious = "UIPrevious";
    public const string UIStart = "UIStart";
    public const string UIPrevTab = "UIPrevTab";
    public const string UINextTab = "UINextTab";
    public const string UIPrevTeam = "UIPrevTeam";
    public const string UINextTeam = "UINextTeam";
    public const string UINextContinent = "UINextContinent";
    public const string UIPrevContinent = "UIPrevContinent";
    public const string UIContinentBack = "UIContinentBack";
    public const string UINextCountry = "UINextCountry";
    public const string UIPrevCountry = "UIPrevCountry";
    public const string UICountryBack = "UICountryBack";
    public const string MoveSelection = "moveSelection";
    public const string MoveSelectionLower = "moveSelectionLower";
    public const string TapButton = "tapButton";
    public const string UISelectPlayerControlRight = "UISelectPlayerControlRight";
    public const string UISelectPlayerControlLeft = "UISelectPlayerControlLeft";
    public const string SfxSideSelect = "SFX_SideSelect";
    public const string SideSelect = "sideSelect";
    public const string TabQuickMatch = "TabQuickMatch";
    public const string TabIntCup = "TabIntCup";
    public const string TabWRanking = "TabWRanking";
    public const string TabWLeague = "TabWLeague";
    public const string TabLocker = "TabLocker";
    public const string Formations = "formations";
    public const string ToFormations = "toFormations";
    public const string GroupStage = "groupStage";
    public const string IntCupBegins = "intCupBegins";
    public const string PlayOffDraw = "playOffDraw";
    public const string Letsgo = "letsgo";
    public const string Credits = "credits";
    public const string Options = "options";
    public const string YouWin = "youWin";
    public const string YouLose = "youLose";
    public const string SfxTournamentWin = "SFX_tournamentWin";
    public const string LockerBalls = "lockerBalls";
    public const string LockerJerseys = "lockerJerseys";
    public const string LockerSnickers = "lockerSnickers";
    public const string LockerAccessories = "lockerAccessories";
    public const string LockerCheers = "lockerCheers";
    public const string LockerComprado = "lockerComprado";
    public const string LockerEquipado = "lockerEquipado";
    public const string LockerNoSePuedeComprar = "lockerNoSePuedeComprar";
    public const string SfxAddEnergy = "SFX_addEnergy";
    public const string DuplicateCoins = "duplicateCoins";
    public const string CoinsFall = "coinsFall";
    public const string CoinsLoaded = "coinsLoaded";
    public const string LevelUp = "levelUp";
    public const string ConfirmPopupAppear = "confirmPopupAppear";
    public const string ConfirmPopupChange = "confirmPopupChange";
    public const string ConfirmPopupCancel = "confirmPopupCancel";
    public const string ConfirmPopupAccept = "confirmPopupAccept";
    public const string TransitionIn = "transitionIn";
    public const string TransitionOut = "transitionOut";
    public const string TutorialTalk = "tutorialTalk";
    public const string TutorialFinishTalk = "tutorialFinishTalk";
    public const string TutorialFinish = "tutorialFinish";
}
