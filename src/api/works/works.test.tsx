/*
 * Checks which lists are read again after a change, across the hooks of several modules. Each test
 * mounts the reads, sends a mutation and counts the requests that `testServer` has recorded per
 * path. A list read once when shown and once after the change gives 2, so a missing refresh key
 * shows as 1. Toasts are mocked, so the tests can also tell what the user is told.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import {
  ManagedClassHooks,
  useBindSmartPenToClassMutation,
  useOneManagerClassStudents,
} from '@/api/classes/classStudents';
import { testServer } from '@/api/core/testServer';
import { useQueryScreenClassStudents } from '@/api/lessons/screens';
import { useQueryOwnOneHwcClassBbbStudents } from '@/api/notebooks/handwriting';
import { useCombinationData } from '@/api/papers/combination';
import {
  useAddOwnUserQuestionBanksMutation,
  useQueryAllBkQuestionBanks,
  useQueryOneQbOnePagePic,
  useQueryOwnCheckQuestionBanks,
} from '@/api/papers/questionBanks';
import { forceBindSmartPenMutation, unbindSmartPensMutation } from '@/api/pens/penAdministration';
import { useStudentsSmartPenByClassId } from '@/api/pens/pens';
import { usecleanStrokeFileMutationV3, type CleanStrokesRequest } from '@/api/pens/writtenPages';
import { Toast } from '@/popup/Toast';
import { queryClient } from '@/store/queryClient';
import { useCardListData, useQuestionRegroupToJobCheck } from './answerCards';
import { useClassPublishData } from './publishClasses';
import { useAddAndUpdateUserMarksV2 } from './userMarks';
import { useQueryOwnUserQbsV2, useWorkListData, useWorkUserPeriodQbs } from './workLists';
import { useDeleteWorkMutation, useUpdateWorkMutation } from './workQuestions';
import { useAddOwnAppQbrMutation, useDeleteQuestionRegroupsMutation } from './works';
import { useWorkStudents } from './workStudents';

// Replaces `request` alone; the other exports of the module stay real.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/popup/Toast');

/**
 * Resolves once no query is being fetched. A refresh that is started later by a timer is not
 * waited for.
 */
const settled = () => waitFor(() => expect(queryClient.isFetching()).toBe(0));

/**
 * Mounts the hooks together in one component and returns when their first reads are over, so that
 * counting starts from a known state.
 */
async function show<Result>(useReads: () => Result) {
  const { result } = renderHook(useReads, {
    // The app's own client, because mutations sent outside React refresh their lists through it;
    // with a client made for the test, those refreshes would not reach the mounted hooks.
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  });
  await settled();
  return result;
}

// Clears the recorded toast calls, which would otherwise add up from test to test.
beforeEach(() => {
  jest.clearAllMocks();
  // The fake clock moves on with the real one, so `waitFor` and delayed refreshes still work,
  // while timers left over can be dropped after each test.
  jest.useFakeTimers({ advanceTimers: true });
});
// Or a change would have the lists of the next test read again.
afterEach(() => jest.clearAllTimers());

test('the neighbours of a page are read without a word, even where that fails', async () => {
  const posted = testServer({
    // Only page 5 exists, so the reads of both neighbours fail.
    queryOneQbOnePagePic: ({ qbPage }) => (qbPage === 5 ? { qbPage } : Promise.reject(new Error('没有此页'))),
  });
  await show(() => useQueryOneQbOnePagePic({ questionBankId: 'aid', qbPage: 5 }));
  // The page itself comes first, then the one before and the one after it.
  expect(posted('queryOneQbOnePagePic').map(({ qbPage }) => qbPage)).toEqual([5, 4, 6]);
  // One loading toast for three requests: it belongs to page 5, and the two failures show no error
  // either.
  expect(Toast.loading).toHaveBeenCalledTimes(1);
  expect(Toast.error).not.toHaveBeenCalled();
});

test('an aid that is added shows in all three lists; the whole year is asked for as no semester', async () => {
  const posted = testServer({});
  await show(() => [
    useQueryOwnCheckQuestionBanks({}),
    useQueryAllBkQuestionBanks({ semester: '0' }),
    useQueryOwnUserQbsV2({ type: 1 }),
  ]);
  // Sent directly, not through a hook, yet the mounted lists must notice it.
  await act(() => useAddOwnUserQuestionBanksMutation.send({ questionBankId: 'aid' }));
  await settled();
  for (const list of ['queryOwnCheckQuestionBanks', 'queryAllBkQuestionBanks', 'queryOwnUserQbsV2'])
    expect(posted(list)).toHaveLength(2);
  // The first request, from before the change: semester '0' has become null, and the page number
  // and size have been filled in.
  expect(posted('queryAllBkQuestionBanks')[0]).toEqual({
    isQueryOqbs: 0,
    pageNumber: 1,
    pageSize: 100,
    semester: null,
  });
});

// The hooks cover works, cards with and without a class, periods and publications, each of which
// may still show the deleted one.
test('a deleted work leaves every list that may hold it', async () => {
  const posted = testServer({});
  await show(() => [
    useWorkListData({ qrType: 1 }),
    useCardListData(),
    useCardListData('35'),
    useWorkUserPeriodQbs({ questionBankId: 'aid' }),
    useClassPublishData(['35']),
  ]);
  await act(() => useDeleteQuestionRegroupsMutation.send({ questionBankId: 'card' }));
  await settled();
  const lists = ['queryOwnQuestionRegroupsV2', 'queryOwnUserPeriodQbsV2', 'queryClassesQbrClassDetails'];
  // Three of the hooks, the work list and both card lists, post to the first path: 3 reads when
  // shown and 3 after the deletion make 6. The other two paths have one hook each, hence 2.
  expect(lists.map((list) => posted(list).length)).toEqual([6, 2, 2]);
});

// Each row holds a function, so its mutation is sent inside the running test and not while the
// table is built.
test.each([
  ['saved marks', () => useAddAndUpdateUserMarksV2.send([])],
  ['cleared pages', () => usecleanStrokeFileMutationV3.send({} as CleanStrokesRequest)],
  [
    'a removed student',
    () => ManagedClassHooks.useRemoveStudentFromClassMutation.send({ classId: '35', studentIds: [] }),
  ],
])('%s show in the counts of cards and class', async (_, change) => {
  const posted = testServer({});
  await show(() => [
    useWorkListData({ qrType: 1, classId: '35' }),
    useWorkUserPeriodQbs({ questionBankId: 'aid' }),
    useWorkStudents('work', '35'),
  ]);
  await act(change);
  const lists = ['queryOwnQuestionRegroupsV2', 'queryOwnUserPeriodQbsV2', 'queryOneQbClassBbbStudentV2s'];
  // `settled` would return too early here: saved marks have their lists read again only after a
  // pause of 1000 ms, and until then nothing is being fetched. The counts are therefore polled,
  // for up to 3000 ms.
  await waitFor(() => expect(lists.map((list) => posted(list).length)).toEqual([2, 2, 2]), { timeout: 3000 });
});

// Both mutations spread `editing`, whose refresh keys cover the three reads below; an edit adds
// one more key of its own.
test.each([
  ['an edited question', () => useUpdateWorkMutation.send([])],
  ['a deleted question', () => useDeleteWorkMutation.send([])],
])('%s shows where it is picked, on its card and in the scores', async (_, change) => {
  const posted = testServer({});
  await show(() => [
    useCombinationData({ questionBankId: 'work', qbPage: 1 }),
    useQuestionRegroupToJobCheck('work'),
    useWorkStudents('work', '35'),
  ]);
  await act(change);
  await settled();
  const lists = ['queryQuestionRegroupToCheck', 'queryQuestionRegroupToJobCheck', 'queryOneQbClassBbbStudentV2s'];
  // In order: the questions for picking, the answer card and the students' results, each read once
  // before and once after the change.
  expect(lists.map((list) => posted(list).length)).toEqual([2, 2, 2]);
});

// Collecting homework files a pen's writing under the student whom this list names.
test.each([
  ['a group of pens', () => useBindSmartPenToClassMutation.send({ classId: '35', groupNum: '1' })],
  ['a pen given to another', () => forceBindSmartPenMutation.send({ mac: 'pen', userOrStudentId: 'another' })],
  ['an unbound pen', () => unbindSmartPensMutation.send({ ids: ['pen'] })],
  ['a removal', () => ManagedClassHooks.useRemoveStudentFromClassMutation.send({ classId: '35', studentIds: [] })],
])('%s shows in the lists of who has which pen', async (_, change) => {
  // No handlers are needed, as only the number of requests matters, not what comes back.
  const posted = testServer({});
  await show(() => [useStudentsSmartPenByClassId('35'), useOneManagerClassStudents('35')]);
  await act(change);
  await settled();
  const lists = ['listStudentsSmartPenByClassId', 'queryOneManagerClassStudentV2s'];
  // The class's pen list and its student list both name who has a pen, so a change that refreshed
  // only one would leave them at odds.
  expect(lists.map((list) => posted(list).length)).toEqual([2, 2]);
});

test('who has left a class is offered neither on its shared screens nor in its gathering folders', async () => {
  const posted = testServer({});
  // These two lists belong to lessons and notebooks, yet a removal made in class management has to
  // reach them.
  await show(() => [useQueryScreenClassStudents('35'), useQueryOwnOneHwcClassBbbStudents('folder', '35')]);
  await act(() => ManagedClassHooks.useRemoveStudentFromClassMutation.send({ classId: '35', studentIds: [] }));
  await settled();
  const lists = ['queryScreenClassStudents', 'queryOwnOneHwcClassBbbStudents'];
  expect(lists.map((list) => posted(list).length)).toEqual([2, 2]);
});

test('a new work is linked to no class, and a refused link is told once', async () => {
  // The work is created, but the request that follows it, to set its classes, is refused.
  const posted = testServer({
    addOwnAppQbr: () => ({ id: 'new' }),
    updateQbAndClassV2s: () => Promise.reject(new Error('系统繁忙')),
  });
  // The failed link makes the whole send reject, with the server's message as `errMsg`, although
  // the work itself was made.
  await expect(useAddOwnAppQbrMutation.send({ name: '周测' })).rejects.toMatchObject({ errMsg: '系统繁忙' });
  // The id comes from the reply to the first request; both class lists are empty, so nothing is
  // linked or unlinked.
  expect(posted('updateQbAndClassV2s')).toEqual([{ qbId: 'new', isQbOrQbr: 2, delIds: [], qbrClassSets: [] }]);
  // Two requests take part in this send, but the failure must not be reported once for each.
  expect(Toast.error).toHaveBeenCalledTimes(1);
});
