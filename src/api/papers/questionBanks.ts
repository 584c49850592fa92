/*
 * Reads question banks for a teacher and sends her changes to them: lists of teaching aids and
 * exam papers, single pages as questions or as pictures, tables of contents, and applications for
 * a bank. The reads are hooks that turn their arguments into a path and parameters. The writes
 * name in `refresh` the paths of the lists they make out of date, so a read and a write are tied
 * together by sharing a path. An application is sent through `once`, which compares it with the
 * records the school already holds.
 */
import { postAPI } from '@/api/core/client';
import { listOf } from '@/api/core/listOf';
import { once } from '@/api/core/once';
import {
  addOwnUserQuestionBanksPath,
  addQuestionBankApplyPath,
  deleteOwnUserQuestionBankPath,
  queryAllBkQuestionBanksPath,
  queryEpQuestionBankToCheckPath,
  queryNewNeatenQbtsPath,
  queryOneQbOnePagePicPath,
  queryOwnCheckQuestionBanksPath,
  queryOwnQuestionBankApplyDetailsPath,
  queryOwnUserQbsV2Path,
} from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import { settings } from '@/config/build';
import { semesters } from '@/config/constants';
import type {
  BankApplication,
  BankApplicationRecord,
  BankFilter,
  CatalogueEntry,
  PicturePage,
  QbListItem,
  QuestionsPage,
} from '@/domain/papers/questionBank';
import { navigate } from '@/nav/navigation';

type BankList = { qbList?: QbListItem[] };
/**
 * Spread ahead of the filter, so a page given there would win. Otherwise one request asks for the
 * first 100 entries and no page after them.
 */
const firstHundred = { pageNumber: 1, pageSize: 100 };

/** For a teacher's own teaching aids (`UserTeachingList`): those that she has added. */
export const useQueryOwnCheckQuestionBanks = read<BankList, [BankFilter]>((filter) => ({
  path: queryOwnCheckQuestionBanksPath,
  params: { ...firstHundred, ...filter },
  isBackground: true,
}));

/** The school's teaching aids or exam papers. */
export const useQueryAllBkQuestionBanks = read<BankList, [BankFilter]>(({ semester, ...filter }) => ({
  path: queryAllBkQuestionBanksPath,
  params: { isQueryOqbs: 0, ...firstHundred, ...filter, semester: String(semester) === '0' ? null : semester },
  isBackground: true,
}));

/**
 * Adding and deleting both refresh these, so a further list of aids has to be entered here to
 * follow either change.
 */
const aidLists = [queryOwnUserQbsV2Path, queryOwnCheckQuestionBanksPath, queryAllBkQuestionBanksPath];

export const useAddOwnUserQuestionBanksMutation = write<{ questionBankId: string }>({
  path: addOwnUserQuestionBanksPath,
  loading: '正在处理',
  success: '添加成功',
  // The body is an array even for one bank: `{ questionBankId: '7' }` goes out as `[{
  // questionBankId: '7', oqbsId: 1, isAddUserPeriod: 0 }]`.
  body: (given) => [{ ...given, oqbsId: 1, isAddUserPeriod: 0 }],
  refresh: aidLists,
});

/** `id` is the aid's `userQbId`. */
export const useDeleteOwnUserQuestionBankMutation = write<{ id: string }>({
  path: deleteOwnUserQuestionBankPath,
  loading: '正在处理',
  success: '删除成功',
  refresh: aidLists,
});

interface BankPage {
  questionBankId: string;
  qbPage: number;
}

/** One page of an exam paper, as its questions. */
export const useQueryEpQuestionBankToCheck = read<QuestionsPage, [BankPage]>((page) => ({
  path: queryEpQuestionBankToCheckPath,
  params: page,
  isBackground: true,
}));

/**
 * `qbPage` comes after the spread and so replaces the page's own: page 5 with offset -1 asks for
 * page 4. Only offset 0 is read in the foreground and may show an error toast, so a neighbour that
 * fails doesn't disturb the reader.
 */
const usePagePicture = read<PicturePage, [page: BankPage, offset: number]>((page, offset) => ({
  path: queryOneQbOnePagePicPath,
  params: { isUpdatePicPage: 1, ...page, qbPage: page.qbPage + offset },
  isBackground: offset !== 0,
  hideErrorToast: offset !== 0,
}));

/** One page of a teaching aid, as its picture. Its neighbours are read too, so that a turn shows at once. */
export function useQueryOneQbOnePagePic(page: BankPage) {
  // All three hooks run on each render in the same order, as React requires. Only the middle
  // result is returned.
  const shown = usePagePicture(page, 0);
  usePagePicture(page, -1);
  usePagePicture(page, 1);
  return shown;
}

/** The table of contents of a teaching aid. */
export const useQueryNewNeatenQbts = read<{ dateList?: CatalogueEntry[] }, [{ questionBankId: string }]>((bank) => ({
  path: queryNewNeatenQbtsPath,
  params: { queryTitle: 3, ...bank },
  isBackground: true,
}));

export const useQueryOwnQuestionBankApplyDetails = readRows<BankApplicationRecord>({
  path: queryOwnQuestionBankApplyDetailsPath,
  params: {},
  isBackground: true,
});

/** No two of a teacher's are of the same time. */
const applications = async () =>
  listOf<BankApplicationRecord>(await postAPI(queryOwnQuestionBankApplyDetailsPath, {})).map((application) => ({
    id: String(application.createTime),
    ...application,
  }));

export const useAddQuestionBankApply = write<BankApplication>({
  path: addQuestionBankApplyPath,
  loading: '正在提交',
  post: (given) =>
    once({
      asked: [{ of: given, sent: given.name }],
      newest: applications,
      // `tried` is the `sent` value from above, the name given in the form, so a record counts as
      // this application when the names are equal.
      isIt: ({ name }: { id: string; name: string }, tried) => name === tried,
      // The form holds the term as an index, which is looked up in `semesters` here. `semester`
      // and `smsCode` follow the spread and override fields of the same name.
      make: () =>
        postAPI<unknown>(addQuestionBankApplyPath, {
          ...given,
          semester: semesters[given.termIndex],
          smsCode: settings.applicationCode,
        }),
      takeUp: () => undefined,
    }),
  refresh: [queryOwnQuestionBankApplyDetailsPath],
  closes: true,
  moves: () => navigate('ApplySuccess'),
});
