/*
 * Redraws the map from the saved progress whenever it is enabled, the menu is ready or the
 * celebration opens or closes. Play asks the connection for a rival and, when the answer arrives,
 * writes him and the next stop's country into the match settings before opening the next screen.
 * End resets the progress while the celebration covers the map. The stops must be in tour order,
 * because the count of beaten stops is also the index of the next one.
 */
namespace Sevens.Competitions;

/// <summary>The world tour's map. Its only state is <see cref="PlayerSaveData.worldTourProgress"/>: the index of the last stop beaten, or -1.</summary>
public sealed class WorldTourManager : Component, IUIStart
{
    private const float SecondsUntilWaitingText = 0.5f;

    /// <summary>The stops in tour order.</summary>
    public WorldTourCountry[] countries = [];

    public Button playButton = null!;
    public Button endButton = null!;
    public Label progressText = null!;
    public Image progressBar = null!;
    public Label nextText = null!;

    /// <summary>The player's marker, placed on the next stop.</summary>
    public SceneObject user = null!;

    public SceneObject YouWinContainer = null!;

    /// <summary>"Play" was pressed and the rival has not arrived yet.</summary>
    private bool isPreparing;

    /// <summary>
    /// Number of stops beaten, and index of the next: progress -1 gives 0, progress 2 gives 3. The
    /// clamp keeps a saved value beyond the list within it.
    /// </summary>
    private int Beaten => Math.Clamp(PlayerSaveData.Instance.worldTourProgress + 1, 0, countries.Length);

    protected override void OnEnabled()
    {
        // Drops a request left from an earlier visit; otherwise Play would ignore every press.
        isPreparing = false;
        CloseCelebration();
    }

    public void CloseCelebration()
    {
        YouWinContainer.Active = false;
        OnMenuReady();
    }

    public void OnMenuReady()
    {
        bool isComplete = Beaten == countries.Length;
        // The celebration check matters after End: progress is back at the start, so the tour no
        // longer counts as complete, yet Play must stay hidden until the panel closes.
        playButton.Object.Active = !isComplete && !YouWinContainer.Active;
        endButton.Object.Active = isComplete;
        for (int i = 0; i < countries.Length; i++)
        {
            if (i < Beaten)
                countries[i].SetWinned();
            else
                countries[i].SetLocked();
        }

        progressText.Text = $"{Beaten}/{countries.Length}";
        progressBar.Fill = Beaten / (float)countries.Length;
        if (isComplete)
            nextText.Key = "tour/complete";
        else
            ShowNext(countries[Beaten]);
    }

    private void ShowNext(WorldTourCountry stop)
    {
        stop.SetUnlocked();
        // Moves the stop to the end of its siblings, so that its larger flag and the marker are
        // drawn over its neighbours.
        stop.Transform.SiblingIndex = stop.Transform.Parent!.ChildCount - 1;
        user.Transform.SetParent(stop.Transform);
        user.Transform.LocalPosition = Vector3.Zero;
        nextText.Say("tour/next", stop.country.TranslatedName);
    }

    public void Play()
    {
        if (isPreparing)
            return;
        isPreparing = true;
        CallLater(SecondsUntilWaitingText, ShowWaiting);
        // Begin writes the stop's country into the profile it gets, so it is given a copy, leaving
        // the current rival's own profile unchanged.
        if (ConexionManager.instance is { } connection)
            connection.PrepareMatch(() => Begin(Rivals.Copy(Rivals.Current)), () => Begin(null));
        else
            Begin(null);
    }

    private void ShowWaiting()
    {
        if (isPreparing)
            nextText.Key = "menu/loading";
    }

    /// <param name="rival">Null when the backend has none: a plain profile named after the country plays.</param>
    private void Begin(PlayerInfoAux? rival)
    {
        // The answer may come after the player has left the screen; it must not change the match
        // settings or open a screen then.
        if (!IsAlive || !Object.Shown || !isPreparing)
            return;
        isPreparing = false;
        var country = countries[Beaten].country;
        Rivals.Current = rival ?? new PlayerInfoAux { displayName = country.TranslatedName };
        Rivals.Current.country = country.shortName;
        matchData.Instance.playersTeam[0] = matchData.playerTeam.home;
        matchData.Instance.awayTeam.country = country;
        Object.Get<GoToScreenUI>()!.OnClick();
    }

    /// <summary>Celebrates a completed tour and starts it again.</summary>
    public void End()
    {
        // Comes before the refresh below, which reads it to keep Play hidden.
        YouWinContainer.Active = true;
        EventManager.TriggerEvent(GameEvents.SfxTournamentWin);
        PlayerSaveData.Instance.worldTourProgress = -1;
        PlayerProgressData.Store();
        OnMenuReady();
    }
}
