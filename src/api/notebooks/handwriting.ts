import { initAddOwnHandwritingClassifyPath, queryOwnShowUserHwcDetailsPath } from '@/api/core/paths';
import { read, readList } from '@/api/core/read';

/** Has the server set up the user's first folders. */
export const useInitAddOwnHandwritingClassify = read({
  path: initAddOwnHandwritingClassifyPath,
  params: {},
  isBackground: true,
});

interface HandwritingFolder {
  id: string;
  hwcId: string;
  /** 0: one of the system's own. */
  hwcType?: number;
  /** 0: it gathers the students' notebooks of that name. */
  isSyncStudent?: number;
  handwritingClassifyDomain?: { name: string };
}

export const topMenuDataKey = 'top_menu_data_key';

/** The folders that the user's pen work shows on top. */
export const useTopMenuData = readList<HandwritingFolder>({
  path: queryOwnShowUserHwcDetailsPath,
  key: [topMenuDataKey],
  isBackground: true,
});
