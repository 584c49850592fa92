/*
 * Counts the bind requests that follow a scan, to show that a page goes only to the child it was
 * scanned for and not past a holder who must be asked.
 */
import { testServer } from '@/api/core/testServer';
import { changeChoice } from '@/store/session';
import { useQueryStudentByPageIdMutation } from './bindPaper';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const page = { pageId: '1191', paperType: 'Paper_A4P' };

// The empty record is truthy but has no mobile, name or message, so the page is bound at once. The
// holder with a mobile opens the alert, which nobody confirms here, hence 0.
test.each<[what: string, holder: object | null, crossed: string[], bound: number]>([
  ['nobody else is chosen', null, [], 1],
  ['its school says by an empty record that it is free', {}, [], 1],
  ['its holder, who has no name, must be asked first', { mobile: '13800000009' }, [], 0],
  ['another child is chosen while its holder is looked up', null, ['queryStudentByPageId'], 0],
  ['another child is chosen while the classes are read', null, ['currentStudentClasses'], 0],
])('a page is bound only to the child it was scanned for: %s', async (_, holder, crossed, bound) => {
  // Changes the child while the named request is being answered, before its reply is returned.
  const answer = (name: string, reply: unknown) => async () => {
    if (crossed.includes(name)) void changeChoice(() => Promise.resolve());
    return reply;
  };
  const posted = testServer({
    queryStudentByPageId: answer('queryStudentByPageId', holder),
    currentStudentClasses: answer('currentStudentClasses', [{ id: '35', name: '35班', type: 1 }]),
  });
  await useQueryStudentByPageIdMutation.send(page).catch(() => undefined);
  // The binding is started without being awaited, so its request may come after `send` has
  // settled.
  await new Promise((done) => setTimeout(done, 50));
  expect(posted('bindStudentToMaskPage')).toHaveLength(bound);
});
