import { toldScreen } from '@/domain/lessons/screen';
import { parse } from './parse';

const reply = (data: unknown) => JSON.stringify({ status: 0, data, total: null, errMsg: null });

test.each<[what: string, data: unknown, read: unknown]>([
  ['a field of a record goes', { id: '1', name: null }, { id: '1' }],
  ['however deep', { works: [{ id: '1', box: { page: null } }] }, { works: [{ id: '1' }] }],
  ['entries of lists keep their places', { answers: ['A', null, 'C'] }, { answers: ['A', null, 'C'] }],
  ['data itself stays', null, null],
  ['also as an empty record', {}, {}],
  ['the word in a text is no null', { name: 'null' }, { name: 'null' }],
])('no value is no value: %s', (_, data, read) => {
  expect(parse(reply(data))).toStrictEqual({ status: 0, data: read });
});

test('an empty record is no value', () =>
  expect(parse('{"status":0,"data":{"id":"1","course":{}}}')).toStrictEqual({ status: 0, data: { id: '1' } }));

test('in a record of the shared screen null clears a field, but for who is on show', () => {
  const data = { qbId: 'work', qbtId: null, screenStrokeDomains: null };
  expect(parse(reply(data), toldScreen)).toEqual({ status: 0, data: { qbId: 'work', qbtId: null } });
});
