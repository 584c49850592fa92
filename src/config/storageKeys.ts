/** Names of the app-wide entries of the key-value store; a feature's own keys stand with the feature. */
export const STORAGE_USER_LOGIN_TOKEN_KEY = 'storage_user_login_token_key';
export const STORAGE_USER_LOGIN_INFO_KEY = 'storage_user_login_info_key';
/** Followed by the user's id. */
export const STORAGE_USER_LOGIN_ORGAN_INFO_KEY = 'storage_user_login_organ_info_key_';
/** Followed by the user's id. */
export const STORAGE_USER_LOGIN_STUDENT_INFO_KEY = 'storage_user_login_student_info_key_';
/** Stands from a logout until all that the user left on the device is deleted. */
export const storageForgettingKey = 'storage_forgetting_key';
/** Stands while the school may have another school or child in use than the app shows: the reply to a switch was lost. */
export const storageLostChoiceKey = 'storage_lost_choice_key';
/** The user whose account was to be closed, as long as nobody knows whether it was. */
export const storageClosingKey = 'storage_closing_key';
export const STORAGE_WAITING_LOGIN_USERNAME_KEY = 'storage_waiting_login_username_key';
/** Followed by the login name. */
export const STORAGE_LAST_LOGIN_ORGAN_KEY = 'storage_last_login_organ_key_';
/** Followed by the login name. */
export const STORAGE_LAST_LOGIN_STUDENT_KEY = 'storage_last_login_student_key_';
/** Id of a QR record scanned while signed out: it goes along with the next login by code. */
export const storageQrcodeIdKey = 'storage_scan_qrcode_id_key';
export const API_TYPE_KEY = 'api_type_key';
export const APP_TYPE_KEY = 'app_type_key';
export const RANDOM_API_KEY = 'random_api_key';
export const penWidthKey = 'StrokePenWidthIndexKey3';
/** The codes of the ink that a pen wrote in last on this device. */
export const inkThicknessKey = 'ink_thickness';
export const inkColourKey = 'ink_colour';
export const SwitchMatchSizeKey = 'SwitchMatchSizeKey';
/** The subject on which the list of a child's works opens; the key ends with a blank. */
export const save_stu_work_subject = 'save_stu_work_subject ';
/** "1" once the privacy notice was accepted: the gate of everything that collects device data. */
export const vertyPrivacyShowKey = 'verty_privacy_show_key_7';
/** Followed by the mobile number that registered: what was chosen there belongs to that account alone. */
export const storageRegisterParamsKey = 'storage_register_params_key_';

/** Followed by a row's index: whether that row of a table shows its menu. */
export const fixedTableMenuKey = 'fixed_table_menu';

/** The teaching aid that questions were last picked from on this device. */
export const lastTeachingTopicKey = 'last_choose_teaching_topic';

/** Followed by a game's id: the level last chosen on its ranking or report. */
export const gameLevelKey = 'level_';

/** The teaching aid that was last chosen on this device. */
export const SaveTeachingWorkIdKey = 'SaveTeachingWorkIdKey';
/** The teaching aid that was chosen last for a micro-lesson. */
export const save_stu_work_teaching = 'save_stu_work_teaching';

/** Marking: where joined writing goes, whether that was explained, and the tops of the floating buttons. */
export const correctTypeKey = 'correct_type';
export const showExpansionExplainKey = 'showExpansionExplainKey';
export const correctBySingleMoveKey = (button: number) => `correct_by_single_move_key_${button}`;
export const movieButtonMoveKey = 'movie_button_move_key_1';

/** Entries of the query cache that hold the login state; they are written, never fetched, and never persisted. */
export const QUERY_CLIENT_USER_IS_LOGIN_KEY = 'query_client_user_is_login_key';
export const QUERY_CLIENT_USER_LOGIN_INFO_KEY = 'query_client_user_login_info_key';
export const QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY = 'query_client_user_login_organ_info_key';
export const QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY = 'query_client_user_login_student_info_key';
