/*
 * Gathers the app's bundled pictures as constants, so that a screen needs no path. Sets that
 * belong together are lists picked from by index; `Pictures` fixes their length but not their
 * order, so swapping two entries still compiles and shows the wrong picture. `launch_screen` and
 * `getSubjectPlaceholderImage` choose when called, the first by client, the second by subject.
 * Each path is a literal because React Native's bundler finds the assets by reading the `require`
 * calls, which fails for a path put together at run time.
 */
import type { ImageSourcePropType } from 'react-native';
import { ownEntry } from '@/domain/ownEntry';
import { AppType } from '@/platform/appType';

/**
 * Whatever the `source` of an `Image` accepts, so the constants can be passed on as they are.
 */
export type Picture = ImageSourcePropType;
/** A fixed number of pictures, so that an index in range never gives undefined. */
export type Pictures<N extends number, L extends Picture[] = []> = L['length'] extends N
  ? L
  : Pictures<N, [...L, Picture]>;

// Navigation and headers

export const back_icon: Picture = require('../../assets/image/back.png');
/**
 * The same file as `back_white`: a new picture there changes both constants.
 */
export const back_icon_white: Picture = require('../../assets/image/back_white.png');
export const back_white: Picture = require('../../assets/image/back_white.png');
export const close_icon: Picture = require('../../assets/image/close.png');
/**
 * A different picture from `close_icon`. On the web the name also hides the global `close`
 * function in a module that imports it.
 */
export const close: Picture = require('../../assets/image/pop_close.png');
export const right_close: Picture = require('../../assets/image/right_close.png');
export const more_menu: Picture = require('../../assets/image/more_menu.png');
export const share: Picture = require('../../assets/image/share.png');
export const share_blue: Picture = require('../../assets/image/share_blue.png');
/**
 * The file goes by another word than the constant, so a search for one name doesn't lead to the
 * other.
 */
export const shareWhite: Picture = require('../../assets/image/fenxiang_white.png');
export const search_icon: Picture = require('../../assets/image/search.png');
export const search_more: Picture = require('../../assets/image/search_more.png');
export const logo: Picture = require('../../assets/image/logo.png');
/**
 * Keyed by number rather than listed, because 2 and 3 have no picture. The type refuses those two
 * keys and demands the other three.
 */
export const me_images: Record<0 | 1 | 4, Picture> = {
  0: require('../../assets/image/me_bg.png'),
  1: require('../../assets/image/me_setting.png'),
  4: require('../../assets/image/jubao.png'),
};

// Form controls and choices

/** Not selected, selected, disabled, locked because already taken. */
export const choise_images: Pictures<4> = [
  require('../../assets/image/choise_nomal.png'),
  require('../../assets/image/choise_selected.png'),
  require('../../assets/image/choise_disabled.png'),
  require('../../assets/image/choise_dis.png'),
];
/**
 * Default first, selected second. `Pictures<2>` builds its tuple from an empty one by adding a
 * `Picture` until the length is 2, so leaving one out or adding a third is a type error.
 */
export const choose_buttons: Pictures<2> = [
  require('../../assets/image/button_default.png'),
  require('../../assets/image/button_select.png'),
];
/** Right, wrong. */
export const select_options: Pictures<2> = [
  require('../../assets/image/select_r.png'),
  require('../../assets/image/select_w.png'),
];
/**
 * Open at 0, closed at 1; a boolean has to be turned into a number with that in mind.
 */
export const eyes: Pictures<2> = [
  require('../../assets/image/eye_open.png'),
  require('../../assets/image/eye_close.png'),
];
export const clear_icon: Picture = require('../../assets/image/clear.png');
export const keyboard_delete: Picture = require('../../assets/image/keyboard_delete.png');
/** Less, more. */
export const stepers: Pictures<2> = [
  require('../../assets/image/steper_0.png'),
  require('../../assets/image/steper_1.png'),
];
/**
 * Down, up, and down once more in white. There is no index 3: the white one that points up is the
 * separate `arrow_up_white`.
 */
export const arrow_images: Pictures<3> = [
  require('../../assets/image/arrow_down.png'),
  require('../../assets/image/arrow_up.png'),
  require('../../assets/image/arrow_down_white.png'),
];
export const arrow_up_white: Picture = require('../../assets/image/arrow_up_white.png');
/**
 * Down before up, the same order as the first two of `arrow_images`.
 */
export const fold_arrow_images: Pictures<2> = [
  require('../../assets/image/fold_arrow_down.png'),
  require('../../assets/image/fold_arrow_up.png'),
];
export const arrow_right: Picture = require('../../assets/image/row_right.png');
export const row_arrow: Picture = require('../../assets/image/row_arrow.png');
export const arrow_right_black: Picture = require('../../assets/image/arrow_right_black.png');
/**
 * Its file is named after a use and not after its look, so whoever replaces that file changes this
 * arrow too.
 */
export const arrow_right_blue: Picture = require('../../assets/image/to_my_record.png');
/**
 * Not the picture of the loading toast, which is the first of `toast_images`.
 */
export const loading_image: Picture = require('../../assets/image/loading.png');

// Placeholders and empty states

/** A picture, an avatar, a woman or girl, a man or boy. */
export const placeholder_images: Pictures<4> = [
  require('../../assets/image/default_pic.png'),
  require('../../assets/image/default_head.png'),
  require('../../assets/image/default_header_1.png'),
  require('../../assets/image/default_header_0.png'),
];
export const no_data: Picture = require('../../assets/image/no_data.png');
/** Add a student, invite into the class. */
export const empty_student: Pictures<2> = [
  require('../../assets/image/empty_student_0.png'),
  require('../../assets/image/empty_student_1.png'),
];
/** A function, because the client is not settled yet when the entry loads this file. */
export const launch_screen = (): Picture =>
  AppType<Picture>({
    xq: require('../../assets/image/launch_screen_stu.png'),
    xqteacher: require('../../assets/image/launch_screen.png'),
  });

// Lists, folders and menus

export const foler_images: Pictures<3> = [
  require('../../assets/image/system_folder.png'),
  require('../../assets/image/folder.png'),
  require('../../assets/image/file.png'),
];
/**
 * Move, rename, delete: a menu that picks its icons by index has to list its actions in this
 * order.
 */
export const icon_menu: Pictures<3> = [
  require('../../assets/image/icon_menu_move.png'),
  require('../../assets/image/icon_menu_rename.png'),
  require('../../assets/image/icon_menu_delete.png'),
];
/** Download the table, bind a smart notebook, bind a group of pens. */
export const class_menu: Pictures<3> = [
  require('../../assets/image/class_menu_0.png'),
  require('../../assets/image/class_menu_1.png'),
  require('../../assets/image/class_menu_2.png'),
];
/**
 * Add at 0, delete at 1. These are other files than those of `add` and `delete_icon`.
 */
export const action_icons: Pictures<2> = [
  require('../../assets/image/icon_add.png'),
  require('../../assets/image/icon_delete.png'),
];
export const add_folder: Picture = require('../../assets/image/add_folder.png');
export const icon_book: Picture = require('../../assets/image/icon_book.png');
/** Favourite, not favourite. */
export const collection_icon: Pictures<2> = [
  require('../../assets/image/collection_s.png'),
  require('../../assets/image/collection_n.png'),
];
export const add: Picture = require('../../assets/image/add.png');
export const add_white: Picture = require('../../assets/image/add_white.png');
export const add_image: Picture = require('../../assets/image/add_image.png');
export const image_delete: Picture = require('../../assets/image/image_delete.png');
/**
 * Can't be called plain `delete`, which is a reserved word. `button_delete`, `image_delete` and
 * `topic_delete` are separate files, so a change to one leaves the rest as they are.
 */
export const delete_icon: Picture = require('../../assets/image/delete.png');
export const button_delete: Picture = require('../../assets/image/button_delete.png');
export const topic_delete: Picture = require('../../assets/image/topic_delete.png');
export const edit: Picture = require('../../assets/image/edit.png');
export const editName: Picture = require('../../assets/image/editName.png');
export const copy: Picture = require('../../assets/image/copy.png');
export const refresh: Picture = require('../../assets/image/refresh.png');
/**
 * Constant and file are spelled differently; search for both before renaming either.
 */
export const sunxu: Picture = require('../../assets/image/shunxu.png');
export const shijian: Picture = require('../../assets/image/shijian.png');
/**
 * Hides the browser's global `location` in a module that imports it. On the web, a module that
 * lacks the import gets that global object in place of a picture.
 */
export const location: Picture = require('../../assets/image/location.png');
export const fun_all: Picture = require('../../assets/image/fun_all.png');
export const props_image: Pictures<2> = [
  require('../../assets/image/promp_0.png'),
  require('../../assets/image/promp_1.png'),
];

// Functions

/** Publish to classes, answer report, strokes, marking, sharing. */
export const work_fun_images: Pictures<5> = [
  require('../../assets/image/work_fun_0.png'),
  require('../../assets/image/work_fun_1.png'),
  require('../../assets/image/work_fun_2.png'),
  require('../../assets/image/work_fun_3.png'),
  require('../../assets/image/work_fun_4.png'),
];
/** Questions, answer report, strokes. */
export const teaching_fun_images: Pictures<3> = [
  require('../../assets/image/teaching_fun_0.png'),
  require('../../assets/image/teaching_fun_1.png'),
  require('../../assets/image/teaching_fun_2.png'),
];
/** Handwriting, chapter, linked course or preparation, appraisal. */
export const chapter_fun_images: Pictures<4> = [
  require('../../assets/image/chapter_fun_1.png'),
  require('../../assets/image/chapter_fun_2.png'),
  require('../../assets/image/chapter_fun_3.png'),
  require('../../assets/image/chapter_fun_4.png'),
];
/** By invitation code, by scanning. */
export const register_images: Pictures<2> = [
  require('../../assets/image/register_0.png'),
  require('../../assets/image/register_1.png'),
];
export const denglu: Picture = require('../../assets/image/denglu.png');
export const customer_hotline: Picture = require('../../assets/image/customer_hotline.png');
/**
 * Taking a photo first, adding one second.
 */
export const work_photos: Pictures<2> = [
  require('../../assets/image/work_take_photo.png'),
  require('../../assets/image/work_add_photo.png'),
];
export const camera: Picture = require('../../assets/image/camera.png');
export const camera2: Picture = require('../../assets/image/camera2.png');
export const publish_success: Picture = require('../../assets/image/publish_success.png');

// Sharing

/** Print, 微信, album, QQ, download, 钉钉. */
export const share_icons: Pictures<6> = [
  require('../../assets/image/share_0.png'),
  require('../../assets/image/share_1.png'),
  require('../../assets/image/share_2.png'),
  require('../../assets/image/share_3.png'),
  require('../../assets/image/share_4.png'),
  require('../../assets/image/share_5.png'),
];
/**
 * A file of its own, not taken from `share_icons`.
 */
export const wechat: Picture = require('../../assets/image/wechat.png');

// Pen pages, classroom and page layout

export const air_classroom_images: Pictures<3> = [
  require('../../assets/image/fixed_width.png'),
  require('../../assets/image/fixed_height.png'),
  require('../../assets/image/reload.png'),
];
/** Switch to landscape, switch to portrait. */
export const orientation_images: Pictures<2> = [
  require('../../assets/image/landscape.png'),
  require('../../assets/image/portrait.png'),
];
/**
 * Left at 0, right at 1.
 */
export const page_arrow_images: Pictures<2> = [
  require('../../assets/image/page_left.png'),
  require('../../assets/image/page_right.png'),
];
/** Portrait, landscape. */
export const mask_images: Pictures<2> = [
  require('../../assets/image/mask_vertical.png'),
  require('../../assets/image/mask_horizontal.png'),
];
/**
 * The numbers in the file names are not the indexes: index 0 gives `page_layout_6`, index 3 gives
 * `page_layout_0` and index 6 gives `page_layout_5`. Sorting the lines by file name would compile
 * and yet show other layouts for the same index.
 */
export const page_layout_images: Pictures<7> = [
  require('../../assets/image/page_layout/page_layout_6.png'),
  require('../../assets/image/page_layout/page_layout_4.png'),
  require('../../assets/image/page_layout/page_layout_3.png'),
  require('../../assets/image/page_layout/page_layout_0.png'),
  require('../../assets/image/page_layout/page_layout_1.png'),
  require('../../assets/image/page_layout/page_layout_2.png'),
  require('../../assets/image/page_layout/page_layout_5.png'),
];
/**
 * The plain state first, the selected one second, as in `choose_buttons`.
 */
export const page_layout_choose: Pictures<2> = [
  require('../../assets/image/page_layout_nomal.png'),
  require('../../assets/image/page_layout_select.png'),
];
export const members_icon: Picture = require('../../assets/image/members_icon.png');
export const turn_off_all: Picture = require('../../assets/image/turn_off_all.png');
export const with_screen_open: Picture = require('../../assets/image/with_screen_open.png');

// Reports and app update

export const report_bg: Picture = require('../../assets/image/report_bg.png');
export const report_top: Picture = require('../../assets/image/report_top.png');
export const score_bg: Picture = require('../../assets/image/score_bg.png');
/**
 * The two backgrounds are at 0 and 2, with the close button between them.
 */
export const update_images: Pictures<3> = [
  require('../../assets/image/update_bg.png'),
  require('../../assets/image/update_close.png'),
  require('../../assets/image/update_bg2.png'),
];

// Popups

export const toast_images: Pictures<3> = [
  require('../../assets/image/toast_loading.png'),
  require('../../assets/image/toast_success.png'),
  require('../../assets/image/toast_error.png'),
];
/**
 * Another file than that of `refresh`, whose name differs by one letter.
 */
export const captcha_refresh: Picture = require('../../assets/image/refreshs.png');

// Covers of question banks and teaching aids without a picture, by subject

const subjects: Record<string, Picture> = {
  0: require('../../assets/placeholder/subject_0.png'),
  1: require('../../assets/placeholder/subject_1.png'),
  2: require('../../assets/placeholder/subject_2.png'),
  3: require('../../assets/placeholder/subject_3.png'),
  4: require('../../assets/placeholder/subject_4.png'),
  5: require('../../assets/placeholder/subject_5.png'),
  6: require('../../assets/placeholder/subject_6.png'),
  7: require('../../assets/placeholder/subject_7.png'),
  8: require('../../assets/placeholder/subject_8.png'),
  9: require('../../assets/placeholder/subject_9.png'),
};

/**
 * Made a string, the ids 3 and '3' find the same cover. An id such as 12 has no entry, nor has
 * null, which becomes 'null'; both get the cover of subject 0. That entry must therefore stay in
 * `subjects`, since the `!` only silences the compiler and would let undefined through.
 */
export const getSubjectPlaceholderImage = (subjectId?: string | number | null): Picture =>
  ownEntry(subjects, String(subjectId)) ?? subjects[0]!;
