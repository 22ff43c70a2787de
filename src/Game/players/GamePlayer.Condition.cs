namespace Sevens.Players;

// Stamina, falls, and how well the computer plays with him.
public partial class GamePlayer
{
    /// <summary>0 to 1.</summary>
    public float staminaMeter = 1;

    /// <summary>How a step changes the meter; a power-up replaces it.</summary>
    public Action? staminaUpdate;

    // ---- set by the difficulty

    public bool iaDirectPass = true;

    /// <summary>He picks whom to pass to by chance, good ones more often.</summary>
    public bool iaChoosePassByRoulette = true;

    /// <summary>Largest charge of the computer's shots.</summary>
    public float maxShootStr = 1;

    /// <summary>How often the computer pushes instead of tackling.</summary>
    public float iaDefensePushOrTackle = 0.5f;

    // ---- tuning

    /// <summary>By difficulty: how far beside the middle of the goal the computer aims at most.</summary>
    public float[] iaShootOffset = [];

    public float iaDefenseSlideTackleDistance = 6;
    public float iaDefenseShortAttackDistance = 2.5f;

    // What makes a team-mate worth a pass.
    public float iaMultiplierPassOnCenterArea = 1;
    public float iaMultiplierPassOnShootArea = 1;
    public float iaMultiplierPassMarkFree = 1;
    public float iaMultiplierPassClose = 1;
    public float iaPassSqrMaxDistance = 1000;
    public float iaMultiplierPassForward = 1;

    // ---- stamina

    public void UpdateRunningBar() => staminaUpdate?.Invoke();

    public void NormalUpdateBar()
    {
        staminaMeter = Math.Clamp(staminaMeter + UpdateStamina(mover.isRunning, mover.isJogging), 0, 1);
        manager.UpdateRunningBar(team, staminaMeter, PlayerInput.GetId());
        CheckTired();
    }

    public void PoweredUpdateBar()
    {
        staminaMeter = 1;
        manager.UpdateRunningBar(team, 1, PlayerInput.GetId());
    }

    public bool CheckTired()
    {
        bool isTired = staminaMeter <= 0.1f;
        mover.SetTired(isTired);
        return isTired;
    }

    public void RechargeStamina() => staminaMeter = Math.Clamp(staminaMeter + UpdateStamina(false, false), 0, 1);

    public void RefillEnergy()
    {
        staminaMeter = 1;
        mover.SetTired(false);
    }

    // ---- what costs stamina

    public void TryToPushHit() => TryTo<GamePlayerState_TryToHit>(pushHitStamina);

    public void TryToDodge() => TryTo<GamePlayerState_Dodge>(dodgeStamina);

    public void TryToDodgeAir() => TryTo<GamePlayerState_DodgeAir>(dodgeAirStamina);

    private void TryTo<S>(float cost) where S : GamePlayerState
    {
        if (cost < staminaMeter)
        {
            staminaMeter -= cost;
            SetState<S>(null);
        }
        else
        {
            animator.FadeTo("Cannot");
        }
    }

    // ---- falls and landings

    public void GetHit(string animationName) { }

    /// <param name="where">The part of the body.</param>
    public void GetHitByBall(string where) { }

    /// <summary>His feet met the ground at the end of a jump.</summary>
    public void OnGroundTouch() { }

    // ---- the computer

    public void LoadDificulty(matchData.Difficulty dificulty) { }

    /// <summary>How good a pass to that team-mate is; 0 for not at all.</summary>
    /// <param name="markedSqrDist">An opponent so near marks him.</param>
    public float GetPlayerScoreToPassBall(float markedSqrDist, GamePlayer mate) => 0;
}
