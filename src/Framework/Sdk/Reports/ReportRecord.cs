/*
 * Carries the values of one report from the caller to the device. The caller sets some fields,
 * LevelReportTracker and ReportManager.Send fill in others, and ToJson then writes the public
 * fields as keys with the same names. A record that is sent again, as the tracker does with its
 * pause and resume records, keeps its earlier mode_name and mode_level, which are filled in only
 * when null, but gets a new _duration.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace GameFrame;

/// <summary>
/// Values of a report. Each event sets only those that it needs, and empty ones are left out. The receiver expects this order.
/// Never store a device id, an account or a name in them.
/// </summary>
public sealed class ReportRecord
{
    /// <summary>
    /// Numbers are nullable so that an unset value differs from zero: a login_nettype of 0 is
    /// written, an unset one is left out.
    /// </summary>
    public int? _vr_mode_level, client_errorid;
    public string? client_errormsg, client_data_info, result, game_sort, mail_id, login_fsmname, login_uid, login_errormsg,
        login_usreid, login_lastuid, login_keys, parameter_name, serial_num;
    public int? mode_level, login_result, login_isnewplayer, login_isnewdevice, login_isfocusupdate, login_delaytime,
        login_type, login_errorcode, login_time, login_nettype;
    public string? login_ip, login_verify, login_url, mode_name, activity_name, activity_mode, activity_mode1, activity_param,
        mode_level_skin;
    public int? mode_level_error, mode_maxscore, item_number, item_count, item_id, mode_difficulty, item_type1,
        login_sendtime, login_receivetime, login_interval1, login_interval2;
    public string? economy_type, ui_name, video_name;
    public int? game_total;
    public string? game_name_last, ui_name_last, ui_mode;
    public int? activity_step_new, activity_step_old;
    public string? activity_param1, element_type, element_name;
    public int? mode_level_progress, activity_step_old2, activity_step_old3;
    public string? activity_param2, activity_mode3, activity_mode2, activity_param3, game_id;
    public int? mode_level_score, activity_step_new2, activity_step_new3;
    public string? item_game, item_system, develop_type;
    public int? develop_lv;
    public string? develop_type2, develop_type3;
    public int? item_type2, mode_startnum, mode_currentnum, mode_maxnum, mode_progress, item_type3;
    public string? develop_name, _case, ui_mode_last, ui_last_name, gameres_name, video_param, type_keyboard;
    public int? element_usetimes;
    public string? element_event;
    /// <summary>
    /// Seconds. In gaming, mode_gaming and level_gaming this is the time since the previous step;
    /// in the other events that LevelReportTracker.SendReport sends, it is the level's total so
    /// far, or 0 for skipping a level that is not running.
    /// </summary>
    public int? _duration;
    public string? res_name, mode_level_answer, mode_level_name, video_param1, video_param2;
    public int? mode_level_index;
    public string? item_name;
    public int? item_type4, item_type5, comat_effectiveness;
    public string? combat_attribute, activity_father_name, game_lang;
    public int? item_uid, mode_level_rangzi;
    public string? mode_level_player, develop_type4, word_index_list;
    public int? theme_index, _current_diamond, _current_gold, model_level_param1, model_level_param2, model_level_param3,
        model_level_param4, model_level_param5, model_level_param6;
    public string? fail_type, steps_num;
    public int? steps_cnt, collision_cnt, player_rank, mode_level_maxscore, mode_level_maxstar, mode_level_star,
        mode_level_difficulty, mode_level_round, mode_level_round_duration;
    public string? activity_param4;
    public int? user_group_level;
    public string? tip_word;
    public int? solution_num;
    /// <summary>
    /// Read when the record is created, not when it is sent.
    /// </summary>
    public string game_name = AppSetting.MineGameName;

    /// <summary>
    /// IncludeFields is essential, as the serializer ignores fields by default and would write an
    /// empty object. The relaxed encoder keeps Chinese text readable instead of escaping it.
    /// </summary>
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutEmptyKeys } },
    };

    public string ToJson() => JsonSerializer.Serialize(this, options);

    /// <summary>
    /// Runs when the serializer builds its metadata for a type, not for each record; the predicate
    /// set here is what then tests the values of each record.
    /// </summary>
    static void LeaveOutEmptyKeys(JsonTypeInfo type)
    {
        // An empty string thus suppresses a key: LevelReportTracker.Skip sets mode_name to "" for
        // a level that is not running, so Send does not fill in the mode and the key is dropped
        // here.
        foreach (var key in type.Properties)
            key.ShouldSerialize = static (_, value) => value is not (null or "");
    }
}
