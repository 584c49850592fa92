/*
 * Checks what the root reducer forgets when the user, the child or the school changes. The first
 * two tests fill each slice with a marker and look where it survives; the last drives the real
 * store through login changes.
 */
import { openStorage } from '@/platform/storage/storage';
import { keepOrgan, keepUser } from './loginChanges';
import { childChanged, userChanged } from './resets';
import { changeSelection } from './slices/learnReport';
import { dispatch, reducer, store, type RootState } from './store';

/**
 * An undefined state makes each slice give its initial one, the measure for what counts as
 * forgotten.
 */
const first = reducer(undefined, { type: '' });

/** Every slice with a trace of its user in every field, also in one that its first state lacks. */
const used = Object.fromEntries(
  Object.entries(first).map(([name, slice]) => [
    name,
    Object.fromEntries([...Object.keys(slice), 'later'].map((field) => [field, 'trace'])),
  ]),
) as unknown as RootState;

/**
 * One surviving field is enough for a slice to be named.
 */
const withTraces = (state: RootState) =>
  Object.entries(state)
    .filter(([, slice]) => JSON.stringify(slice).includes('trace'))
    .map(([name]) => name);

test('a change of user leaves only what belongs to the device', () => {
  const next = reducer(used, userChanged());
  expect(withTraces(next).sort()).toEqual(['global', 'login', 'management_filters', 'smart_pen', 'socket']);
  // A slice kept in part gets its initial values back in all other fields.
  expect(next.login).toEqual({ ...first.login, canMobileAuth: 'trace' });
  expect(next.smart_pen).toMatchObject({ pens: 'trace', isAutoConnect: true, hasShowAddPenAlert: false });
  // A field that the device's list does not name is dropped, even if the initial state lacks it
  // too.
  expect(next.smart_pen).not.toHaveProperty('later');
});

test('a change of child takes the wrong-question book and the game along, and nothing of the parent', () => {
  const left = withTraces(reducer(used, childChanged()));
  // Names come in the order of `combineReducers`, so the expected list must keep that order.
  expect(Object.keys(first).filter((name) => !left.includes(name))).toEqual(['stu_wrong', 'train']);
});

test('a learning report on the classes of one school does not go along to the next', async () => {
  await openStorage();
  keepUser({ id: 'her', name: '王芳' });
  // One string serves as every id and as the school's name, so a different string means a
  // different school.
  const goOnIn = (id: string) => keepOrgan('her', { id, organId: id, organDomain: { id, name: id } });
  goOnIn('first');
  dispatch(changeSelection({ gradeId: '109', classList: [], works: [{ id: 'exam', name: '周测', isQbOrQbr: 2 }] }));
  // Choosing the same school again must not count as a change: the one work stays.
  goOnIn('first');
  expect(store.getState().learnReport.works).toHaveLength(1);
  goOnIn('second');
  expect(store.getState().learnReport).toEqual(first.learnReport);
});
