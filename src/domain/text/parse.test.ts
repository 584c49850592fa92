/*
 * Checks how nulls and empty records in a server's reply are read: as fields they go, while
 * entries of lists and `data` itself stay. The tests with `toldScreen` cover data that this
 * function reads in place of the usual clearing.
 */
import { toldScreen } from '@/domain/lessons/screen';
import { parse } from './parse';

/**
 * `total` and `errMsg` are null each time, so the expected results also show that fields beside
 * `data` are cleared.
 */
const reply = (data: unknown) => JSON.stringify({ status: 0, data, total: null, errMsg: null });

// `box` goes because clearing works from the inside out: `{ page: null }` becomes `{}`, which then
// counts as no value.
test.each<[what: string, data: unknown, read: unknown]>([
  ['a field of a record goes', { id: '1', name: null }, { id: '1' }],
  ['however deep', { works: [{ id: '1', box: { page: null } }] }, { works: [{ id: '1' }] }],
  ['entries of lists keep their places', { answers: ['A', null, 'C'] }, { answers: ['A', null, 'C'] }],
  ['data itself stays', null, null],
  ['also as an empty record', {}, {}],
  ['the word in a text is no null', { name: 'null' }, { name: 'null' }],
])('no value is no value: %s', (_, data, read) => {
  // Strict, since `toEqual` would take a field left as undefined for one that is gone.
  expect(parse(reply(data))).toStrictEqual({ status: 0, data: read });
});

test('an empty record is no value', () =>
  expect(parse('{"status":0,"data":{"id":"1","course":{}}}')).toStrictEqual({ status: 0, data: { id: '1' } }));

test('what is no record of the shared screen tells nothing of it', () =>
  expect(parse('{"data":"busy"}', toldScreen)).toEqual({ data: null }));

test.each<[what: string, people: unknown, shown: unknown]>([
  ['may be null', null, []],
  ['may be no list', { 0: { id: 'a' } }, []],
  [
    'may hold what is nobody',
    [null, 'a', { id: 'a', showType: '1', pageId: '7' }],
    [{ id: 'a', showType: 1, pageId: 7 }],
  ],
])('in a record of the shared screen an empty field is cleared, and who is on show %s', (_, people, shown) => {
  const data = { qbId: 'work', periodId: '', isQbOrQbr: '3', screenStrokeDomains: people };
  expect(parse(JSON.stringify({ data }), toldScreen)).toEqual({
    data: { qbId: 'work', periodId: null, isQbOrQbr: 3, screenStrokeDomains: shown },
  });
});
