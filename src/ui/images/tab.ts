/*
 * Holds the pictures of the home and Me tabs, some found by position and others by name. In the
 * lists the order is the contract: `imageNumber` is an index into `menuIcon`, not the number in
 * the file name, so index 1 gives `home_fun_2` and index 4 gives `home_fun_16`. Putting a picture
 * in the middle would shift the icons of all functions after it. The records are free of that, as
 * their keys are checked by the compiler. Only the weekly cards are chosen by a function, since
 * their subject may have no picture.
 */
import { ownEntry } from '@/domain/ownEntry';
import type { Picture, Pictures } from '@/ui/images';

/**
 * Keys of `me_menu`. A name added here fails to compile until that record has a picture for it,
 * and a row can't ask for a name that is not listed.
 */
type MeMenuPicture =
  | 'profile'
  | 'student'
  | 'link'
  | 'lessons'
  | 'games'
  | 'pen'
  | 'feedback'
  | 'update'
  | 'about'
  | 'school'
  | 'board'
  | 'invitation';

/** Functions of the teacher's home menu, by `imageNumber`. */
export const menuIcon: Pictures<18> = [
  require('../../../assets/image/tab/home_fun_0.png'),
  require('../../../assets/image/tab/home_fun_2.png'),
  require('../../../assets/image/tab/home_fun_3.png'),
  require('../../../assets/image/tab/home_fun_5.png'),
  require('../../../assets/image/tab/home_fun_16.png'),
  require('../../../assets/image/tab/home_fun_6.png'),
  require('../../../assets/image/tab/home_fun_4.png'),
  require('../../../assets/image/tab/home_fun_7.png'),
  require('../../../assets/image/tab/home_fun_8.png'),
  require('../../../assets/image/tab/home_fun_1.png'),
  require('../../../assets/image/tab/home_fun_10.png'),
  require('../../../assets/image/tab/home_fun_9.png'),
  require('../../../assets/image/tab/home_fun_17.png'),
  require('../../../assets/image/tab/home_fun_18.png'),
  require('../../../assets/image/tab/home_fun_11.png'),
  require('../../../assets/image/tab/home_fun_15.png'),
  require('../../../assets/image/tab/home_fun_12.png'),
  require('../../../assets/image/tab/home_fun_13.png'),
];
/** "查看全部"; 25 wide and as high as the other functions. */
export const all_functions: Picture = require('../../../assets/image/tab/home_fun_all.png');
/**
 * Found by name, so unlike in `menuIcon` the order of the entries carries no meaning.
 */
export const student_functions: Record<'works' | 'wrong' | 'handwriting' | 'surface', Picture> = {
  works: require('../../../assets/image/tab/stu_works.png'),
  wrong: require('../../../assets/image/tab/stu_wrong.png'),
  handwriting: require('../../../assets/image/tab/stu_handwriting.png'),
  surface: require('../../../assets/image/tab/stu_surface.png'),
};
/**
 * The key union is closed: a further button needs its name in the type and its picture in the
 * record together.
 */
export const top_bar: Record<'register' | 'scan' | 'me', Picture> = {
  register: require('../../../assets/image/tab/top_register.png'),
  scan: require('../../../assets/image/tab/top_scan.png'),
  me: require('../../../assets/image/tab/top_me.png'),
};
export const upload: Picture = require('../../../assets/image/tab/upload.png');

/** "统一卷", "分层卷", "个性卷". */
export const wrong_types: Pictures<3> = [
  require('../../../assets/image/tab/paper_unified.png'),
  require('../../../assets/image/tab/paper_layered.png'),
  require('../../../assets/image/tab/paper_personal.png'),
];
/**
 * A tag from outside has to be narrowed to one of these two names before the lookup, as the type
 * has no fallback for others.
 */
export const tags: Record<'hot' | 'recommended', Picture> = {
  hot: require('../../../assets/image/tab/tag_hot.png'),
  recommended: require('../../../assets/image/tab/tag_recommended.png'),
};

/** Grounds of the weekly papers' cards, for white text; mathematics serves every subject without one. */
const weekly: Record<string, Picture> = {
  1: require('../../../assets/image/tab/weekly_1.png'),
  2: require('../../../assets/image/tab/weekly_2.png'),
  3: require('../../../assets/image/tab/weekly_3.png'),
  8: require('../../../assets/image/tab/weekly_8.png'),
};
/**
 * Subject 3 gives `weekly_3`, while 5 has no entry and falls back to `weekly_2`. The `!` holds
 * only as long as key 2 stays in the table, because `Record<string, Picture>` does not prove that
 * it is there. Ids may come as numbers or strings, since 3 and '3' name the same property.
 */
export const weeklyImage = (subjectId: string | number): Picture => ownEntry(weekly, subjectId) ?? weekly[2]!;

/** The sky below the header of the Me page, down to nothing. */
export const me_sky: Picture = require('../../../assets/image/sky.png');
/** Rows of the Me page. */
export const me_menu: Record<MeMenuPicture, Picture> = {
  profile: require('../../../assets/image/tab/me_profile.png'),
  student: require('../../../assets/image/tab/me_student.png'),
  link: require('../../../assets/image/tab/me_link.png'),
  lessons: require('../../../assets/image/tab/me_lessons.png'),
  games: require('../../../assets/image/tab/me_games.png'),
  pen: require('../../../assets/image/tab/me_pen.png'),
  feedback: require('../../../assets/image/tab/me_feedback.png'),
  update: require('../../../assets/image/tab/me_update.png'),
  about: require('../../../assets/image/tab/me_about.png'),
  school: require('../../../assets/image/tab/me_school.png'),
  board: require('../../../assets/image/tab/me_board.png'),
  invitation: require('../../../assets/image/tab/me_invitation.png'),
};

/** "用户画像", the words included: half a row in the student client (2.539:1), a banner in the teacher's (6.323:1). */
export const portrait_entry: Record<'xq' | 'xqteacher', Picture> = {
  xq: require('../../../assets/image/tab/portrait_stu.png'),
  xqteacher: require('../../../assets/image/tab/portrait_tea.png'),
};
/** "智慧课堂", "综合测评", "学情报告". */
export const online_types: Pictures<3> = [
  require('../../../assets/image/tab/smart_class.png'),
  require('../../../assets/image/tab/evaluation.png'),
  require('../../../assets/image/tab/learn_report.png'),
];
