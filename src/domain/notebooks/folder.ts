import { viewerParams, type userHwDomain } from './notebook';

/** A folder of notebooks. */
export interface userHwcDomain {
  id: string;
  /** What its notebooks are asked for by. */
  hwcId: string;
  /** 0: one of the system's own. */
  hwcType?: number;
  /** 0: it gathers the students' notebooks for their teacher. */
  isSyncStudent?: number;
  /** 0: it is a tab of the home pages. */
  isShow?: number;
  subjectId?: string;
  /** `type` 1: its owner may change it. */
  handwritingClassifyDomain?: { name: string; type?: number };
}

export interface FolderLists {
  /** The system folders, then the gathering ones. */
  userHwcDomainSyncs?: userHwcDomain[];
  /** The private ones. */
  userHwcDomains?: userHwcDomain[];
}

export interface ManagedFolders {
  userHwcDomainShows?: userHwcDomain[];
  /** Those that aren't on the home page. */
  userHwcDomains?: userHwcDomain[];
}

/** A student in the table of a gathering folder. */
export interface GatheredStudent {
  id: string;
  name: string;
  studentNum?: string;
  updateTime?: number;
  /** His own folder for it. */
  userHwcId?: string;
}

/** So many folders fit the home page. */
export const homePlaces = 6;

export const folderName = (folder: userHwcDomain) => folder.handwritingClassifyDomain?.name ?? '';
export const isSystemFolder = ({ hwcType }: userHwcDomain) => hwcType === 0;
export const isGathering = ({ isSyncStudent }: userHwcDomain) => isSyncStudent === 0;

export type FolderOrNotebook = { isNotebook: true; item: userHwDomain } | { isNotebook: false; item: userHwcDomain };
export type HandwritingRow = FolderOrNotebook & { id: string; header?: string };

export const shownName = (entry: FolderOrNotebook) => (entry.isNotebook ? entry.item.name : folderName(entry.item));
export const hasMenu = (entry: FolderOrNotebook) =>
  entry.isNotebook || entry.item.handwritingClassifyDomain?.type === 1;

/** The first of the rows carries the header. */
const section = <Row>(header: string, rows: Row[]) =>
  rows.map((row, place) => ({ ...row, header: place === 0 ? header : undefined }));

/** The rows of the folders screen; an empty section has no header. */
export function handwritingRows(folders: FolderLists, notebooks: userHwDomain[]): HandwritingRow[] {
  const rowsOf = (list: userHwcDomain[] = []) =>
    list.map((item) => ({ id: item.id, isNotebook: false as const, item }));
  const loose = notebooks.map((item) => ({ id: item.id, isNotebook: true as const, item }));
  return [
    ...section('作业夹', rowsOf(folders.userHwcDomainSyncs)),
    ...section('文件夹', rowsOf(folders.userHwcDomains)),
    ...section('文档', loose),
  ];
}

/** Where the row at `index` of the folders screen leads. */
export function destinationOf(row: FolderOrNotebook, index: number, isTeacher: boolean, subjectId?: string) {
  if (row.isNotebook) return ['BookDetail', viewerParams(row.item)] as const;
  const { id, hwcId } = row.item;
  const title = folderName(row.item);
  if (isSystemFolder(row.item)) return ['SystemBookList', { name: title, index, subjectId }] as const;
  if (isGathering(row.item) && isTeacher) return ['SyncStudentDetail', { title, id }] as const;
  return ['BookList', { title, hwcId }] as const;
}

/** Where a notebook can be moved: a teacher's gathering folders hold only what her students keep there. */
export const moveTargets = ({ userHwcDomainSyncs = [], userHwcDomains = [] }: FolderLists, isTeacher: boolean) => [
  ...(isTeacher ? [] : userHwcDomainSyncs.filter((folder) => !isSystemFolder(folder))),
  ...userHwcDomains,
];

export interface ManagerRow {
  id: string;
  folder: userHwcDomain;
  header?: string;
  action?: 'add' | 'remove';
}

export function managerRows({ userHwcDomainShows = [], userHwcDomains = [] }: ManagedFolders): ManagerRow[] {
  const places = Math.max(0, homePlaces - userHwcDomainShows.length);
  const rowsOf = (list: userHwcDomain[], action: ManagerRow['action']) =>
    list.map((folder) => ({ id: folder.id, folder, action: isSystemFolder(folder) ? undefined : action }));
  return [
    ...section('当前首页功能', rowsOf(userHwcDomainShows, 'remove')),
    ...section(`可添加功能（还可添加${places}个）`, rowsOf(userHwcDomains, places > 0 ? 'add' : undefined)),
  ];
}
