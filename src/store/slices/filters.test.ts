/*
 * Sends actions to the one real store and checks what the two question filters keep, restore or
 * clear. Nothing here resets store or storage between the tests, and what a filter recalls after
 * its `reset` has to come from outside its slice. The clock is fixed, since the periods are
 * reckoned from today.
 */
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { openStorage, storage } from '@/platform/storage/storage';
import { keepOrgan, keepStudent, keepUser } from '@/store/loginChanges';
import { dispatch, store } from '@/store/store';
import { Choice } from './questionFilter';
import * as stuWrong from './stuWrong';
import * as volume from './volume';

const school = (id: string) => ({ id, organId: id, organDomain: { id, name: id } });

beforeAll(async () => {
  await openStorage();
  keepUser({ id: 'user', name: '' });
  keepOrgan('user', school('first'));
});
// Months count from 0: this is Wednesday, 8 May 2024.
beforeEach(() => jest.useFakeTimers({ now: new Date(2024, 4, 8) }));
afterEach(() => jest.useRealTimers());

test('the screening remembers its single choices, its period and the classes of each school', () => {
  const choose = (type: Exclude<Choice, Choice.Topic>, selectId: string) =>
    dispatch(volume.changeSelectIds({ type, selectId }));
  choose(Choice.Grade, 'a');
  // A second grade replaces the first, which leaves ['b'].
  choose(Choice.Grade, 'b');
  choose(Choice.Subject, 's');
  // The same subject again takes the choice back, so that `initData` falls back on the user's own
  // subject.
  choose(Choice.Subject, 's');
  choose(Choice.Class, '9');
  choose(Choice.Class, '10');
  choose(Choice.Chapter, 'forgotten');
  dispatch(volume.changeTimeIndex(1));
  dispatch(volume.reset());
  expect(store.getState().volume).toEqual(volume.initialState());

  // On Monday the 13th, index 1 gives the week before, 6 to 12 May: the index is kept, the dates
  // are reckoned anew.
  jest.setSystemTime(new Date(2024, 4, 13));
  dispatch(volume.initData({ id: 'user', name: '', subjectDomain: { id: 'own', name: '' } }));
  expect(store.getState().volume).toEqual({
    ...volume.initialState(),
    gradeIds: ['b'],
    classIds: ['10', '9'],
    subjectId: 'own',
    timeIndex: 1,
    beginTime: '2024-05-06',
    endTime: '2024-05-12',
  });
  expect(storage.contains('filter_subject_id')).toBe(false);

  dispatch(volume.reset());
  // Classes belong to a school: under the second one neither '9' nor '10' comes back.
  keepOrgan('user', school('second'));
  dispatch(volume.initData());
  expect(store.getState().volume.classIds).toEqual([]);
});

test('choosing a similar question twice leaves every count as it was', () => {
  const topic = {} as QuestionBankTopicDomain;
  const match = (topicId: string) =>
    dispatch(volume.changeSelectMatchData({ topicId, questionBankId: 'q', masterTopicId: 'm', topic }));
  match('1');
  match('2');
  // Takes '1' out again: of two matches under 'm' one is left, so both counts go from 2 to 1.
  match('1');
  const { selectMatchData, unfoldTopicCount, totalMatchCount } = store.getState().volume;
  expect(Object.keys(selectMatchData)).toEqual(['2']);
  expect(unfoldTopicCount).toEqual({ m: 1 });
  expect(totalMatchCount).toBe(1);
});

test('the wrong-question book moves on to the week in which it is opened', () => {
  dispatch(stuWrong.changeGradeAndSubject({ gradeId: 'g', subjectId: undefined, termIndex: 0 }));
  // A Tuesday: the period starts on Monday the 13th and ends with today, not with Sunday.
  jest.setSystemTime(new Date(2024, 4, 14));
  dispatch(stuWrong.initData());
  expect(store.getState().stu_wrong).toMatchObject({
    gradeId: 'g',
    termIndex: 0,
    beginTime: '2024-05-13',
    endTime: '2024-05-14',
    isInit: true,
  });
});

test("a brother's grade is not the sister's", () => {
  const child = (id: string) => keepStudent('user', { id, name: id });
  child('brother');
  dispatch(stuWrong.changeGradeAndSubject({ gradeId: 'g', subjectId: 's', termIndex: 0 }));
  child('sister');
  dispatch(stuWrong.initData());
  expect(store.getState().stu_wrong).toEqual({ ...stuWrong.initialState(), isInit: true });
});

test('only what narrows the list counts as a further filter', () => {
  // Asks the store at each call, since a state taken once would stay as it was.
  const hasMore = () => store.getState().stu_wrong.hasMoreFilter;
  dispatch(stuWrong.changeSelectIds({ type: Choice.Class, selectId: 'c' }));
  expect(hasMore()).toBe(false);
  dispatch(stuWrong.changeSelectIds({ type: Choice.Chapter, selectId: 'c' }));
  dispatch(stuWrong.changeCorrectRate({ beginCorrectRate: 0, endCorrectRate: 0.5 }));
  expect(hasMore()).toBe(true);
  dispatch(stuWrong.resetFilterData());
  expect(hasMore()).toBe(false);
  // The class outlasts the reset, just as it didn't count as a further filter.
  expect(store.getState().stu_wrong.classIds).toEqual(['c']);
});

test('another edition of the textbook begins without chapters', () => {
  const choose = (type: Choice, selectId: string) => dispatch(stuWrong.changeSelectIds({ type, selectId }));
  choose(Choice.Edition, 'one');
  choose(Choice.Chapter, 'c');
  choose(Choice.Section, 's');
  // Chapter and section are filled under 'one' first, so that the empty lists can only come from
  // this change.
  choose(Choice.Edition, 'other');
  expect(store.getState().stu_wrong).toMatchObject({ editionIds: ['other'], chapterIds: [], sectionIds: [] });
});
