/*
 * A title, a digit, Latin letters or a space each spoil a name.
 */
import { isRealName } from './realName';

test.each([
  ['王芳', true],
  ['欧阳小红', true],
  ['王老师', false],
  ['王芳2', false],
  ['Wang Fang', false],
  ['王 芳', false],
])('%s is a real name: %s', (name, expected) => expect(isRealName(name)).toBe(expected));
