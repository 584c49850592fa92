/** One function of the teacher's home menu. */
export interface HomeMenuItem {
  /** Also the name by which a school's server list enables it. */
  title: string;
  /** "NewWork" and "Wrong" are no routes: they open a sheet. */
  route: string;
  key: string;
  /** Stands on the home grid. */
  isHome?: boolean;
  imageNumber: number;
  /** Needs a class that the teacher manages. */
  verifyClass?: boolean;
}

/** Put back when the user has research notebooks. */
export const hideMenu: HomeMenuItem = {
  key: 'zhihuijiaoyan',
  title: '我的教研',
  route: 'SmartTeaching',
  isHome: true,
  imageNumber: 4,
};
/** For those with the right to manage research. */
export const hideMenu2: HomeMenuItem = {
  key: 'jiaoyanguanli',
  title: '教研管理',
  route: 'TeachingManagement',
  isHome: false,
  imageNumber: 13,
};
/** For those who administer the school, as is the next. */
export const hideMenu3: HomeMenuItem = {
  key: 'zhibiguanli',
  title: '智笔管理',
  route: 'UnBindPenPage',
  isHome: false,
  imageNumber: 15,
};
export const hideMenu4: HomeMenuItem = {
  key: 'jiaoshiguanli',
  title: '教师管理',
  route: 'TeacherManage',
  isHome: false,
  imageNumber: 16,
};

export const allMenuList: HomeMenuItem[] = [
  { key: 'banjiguanli', title: '班级管理', route: 'ClassManager', isHome: true, imageNumber: 0 },
  { key: 'zuoyeguanli', title: '作业管理', route: 'Work', isHome: true, imageNumber: 1 },
  { key: 'chuangjianzuoye', title: '创建作业', route: 'NewWork', isHome: false, imageNumber: 11 },
  { key: 'cuotijianbao', title: '错题组卷', route: 'Wrong', isHome: true, imageNumber: 2, verifyClass: true },
  { key: 'cuotibaogao', title: '错题简报', route: 'WrongQuestionsReportDetail', imageNumber: 12, verifyClass: true },
  { key: 'peidatika', title: '配答题卡', route: 'Card', isHome: true, imageNumber: 3, verifyClass: true },
  hideMenu,
  hideMenu2,
  { key: 'luzhiweike', title: '录制微课', route: 'MiniClass', isHome: true, imageNumber: 5 },
  { key: 'bijiguanli', title: '笔迹管理', route: 'HandWriting', isHome: true, imageNumber: 6 },
  { key: 'zongheceping', title: '综合测评', route: 'Evaluation', isHome: false, imageNumber: 8 },
  { key: 'shouzuoye', title: '收作业', route: 'WorkCollect', isHome: false, imageNumber: 9, verifyClass: true },
  { key: 'zaixianmianpi', title: '在线面批', route: 'SurfaceBatchList', isHome: false, imageNumber: 10 },
  { key: 'tongpingjiangti', title: '同屏讲题', route: 'WithScreenTopic', isHome: false, imageNumber: 17 },
  { key: 'zizhupuma', title: '自助铺码', route: 'LayCodeList', isHome: false, imageNumber: 14 },
];

/** What is kept of the menu for its user: the order, and what stands on the home grid. */
export type SavedMenuItem = Pick<HomeMenuItem, 'key' | 'isHome'>;

export const mostOnHome = 7;

const researchKeys = [hideMenu.key, hideMenu2.key];

/**
 * The functions in the order that the user saved. Those new to the app join at the end, except research, which comes and
 * goes by the user's notebooks and rights.
 */
export function arrangeMenu(saved: SavedMenuItem[], isAdmin: boolean): HomeMenuItem[] {
  const offered = isAdmin ? [...allMenuList, hideMenu3, hideMenu4] : allMenuList;
  const kept = saved.flatMap(({ key, isHome }) => {
    const item = offered.find((candidate) => candidate.key === key);
    return item ? [isHome === undefined ? item : { ...item, isHome }] : [];
  });
  const isSaved = (key: string) => saved.some((item) => item.key === key);
  return [...kept, ...offered.filter(({ key }) => !researchKeys.includes(key) && !isSaved(key))];
}

/** "我的教研" for those who have research notebooks; the very same list when that changes nothing. */
export function withResearchNotebooks(list: HomeMenuItem[], notebooks: number | string | null): HomeMenuItem[] {
  const isShown = list.some(({ key }) => key === hideMenu.key);
  if (isShown === (notebooks === null || Number(notebooks) !== 0)) return list;
  return isShown ? list.filter(({ key }) => key !== hideMenu.key) : [hideMenu, ...list];
}

/** Research management exactly for those who may use it; `right` is -1 while that isn't known. */
export function handlerTeachingManagementPower(list: HomeMenuItem[], right: number): HomeMenuItem[] {
  if (right === -1) return list;
  if (right === 0) return list.filter(({ key }) => key !== hideMenu2.key);
  return list.some(({ key }) => key === hideMenu2.key) ? list : [...list, hideMenu2];
}

export const layoutText = (list: SavedMenuItem[]) => JSON.stringify(list.map(({ key, isHome }) => ({ key, isHome })));
