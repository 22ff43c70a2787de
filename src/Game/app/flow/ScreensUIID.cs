namespace Sevens.App;

/// <summary>The screens of the menu. Each name is also a scene, and a list of pieces in "content/IntegrationScene".</summary>
public enum ScreensUIID
{
    screen_challenge,
    screen_character_customization_accesories,
    screen_character_customization_cheer,
    screen_character_customization_hair,
    screen_character_customization_name,
    screen_character_customization_snickers,
    screen_facebook_link_or_new,
    screen_facebook_login,
    screen_facebook_new,
    screen_local_select_side,
    screen_local_select_team,
    screen_player_progress,
    screen_season_select,
    screen_season_1,
    screen_season_2,
    screen_season_3,
    screen_start,
    screen_team_management,
    screen_template,
    screen_tournament_1,
    screen_tournament_2,
    screen_tournament_3,
    screen_tournament_select,
    screen_vs,
    screen_vs_result,
    screen_world_tour,
}
