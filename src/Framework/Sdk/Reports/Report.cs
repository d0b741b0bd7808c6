/*
 * Names the events that ReportManager sends. ReportManager.Send passes a member's name to the
 * device through ToString, so renaming a member changes the event that arrives. The order counts
 * too: Send fills in an unset mode_name if the report compares less than or equal to mode_gaming,
 * and as no member has an explicit value, its position alone decides this.
 */
namespace GameFrame;

/// <summary>Events that the game reports. The receiver of the reports expects these names.</summary>
public enum Report
{
    // Reports of these events contain the game mode.
    game_unlock, game_loadstart, game_loadover, game_loadfail, game_click, game_round_start, game_round_complete,
    item_get, item_cost, item_use, tools_fail, tools_use,
    activity_warmup, activity_unlock, activity_enter, activity_start, activity_fail, activity_success, activity_reward, activity_reset,
    activity_giveup, activity_complete,
    develop_levelup, element_use, element_result,
    insert_all, insert_nonet, insert_select, insert_show, insert_close,
    game_start, level_gaming, game_complete, game_fail, game_draw, game_revive, game_pause, game_continue, game_quit, game_skip,
    game_progress, game_foul, game_foreground, game_background,
    video_show, video_click, video_play, video_success, video_unable, video_noAds, video_fail,
    /// <summary>
    /// mode_gaming has to stay the last member of this group, because an event placed after it is
    /// sent without the automatic mode_name.
    /// </summary>
    mode_start, mode_gaming,

    // Reports of these events do not contain the game mode.
    start, start_first, gaming,
    tools_unlock, develop_trail, develop_unlock, develop_use, skin_unlock, skin_use, element_show,
    live_activity_start, live_activity_click, live_activity_update, live_activity_complete,
    ui_open, ui_close, game_ui_sort, mail_check, mail_delete, mail_receive,
    inters_click, insert_show_level,
    res_downloadstart, res_downloadover, res_downloadfail, res_read_fail,
    login_register, login_bind, login_request, login_success, login_fail, login_enterfsm, login_leavefsm, login_sdk,
    login_startserver, login_server, login_startsyndata, login_SynDatachangeuser, login_focusupdate, login_focusupload,
    login_synData_needUpdateData, login_syndata_needuploaddata, login_syndata_actionsuccess, login_syndata_fsmsuccess,
    /// <summary>
    /// login_nethttperror also carries the messages of ReportManager.ReportError, in login_uid. For
    /// example, LevelReportTracker.Complete on a paused level sends this event instead of
    /// game_complete.
    /// </summary>
    login_nethttperror, login_download_request, login_download_success, login_download_fail,
    login_upload_request, login_upload_success, login_upload_fail, login_userid_change, login_ReportGameNetInfo,
    tcp_delay, user_level_update, client_error, client_save_userdata, client_online_config_params,
}
