/*
 * Checks the two pictures that are chosen by a call: the cover of a subject and the launch
 * picture.
 */
import { packageRecord } from '@/config/build';
import { getSubjectPlaceholderImage, launch_screen } from './images';

test('a subject without a cover of its own has the general one', () => {
  const general = getSubjectPlaceholderImage(0);
  // None of these is a key of the covers, whether missing, empty or merely unknown.
  for (const id of [12, '12', undefined, null, '']) expect(getSubjectPlaceholderImage(id)).toBe(general);
  expect(getSubjectPlaceholderImage(3)).toBe(getSubjectPlaceholderImage('3'));
  expect(getSubjectPlaceholderImage(3)).not.toEqual(general);
});

test('the launch picture is that of the client settled after this file was loaded', () => {
  // Set after the import, so a picture chosen at load time would fail here.
  packageRecord.appType = 'xq';
  expect(JSON.stringify(launch_screen())).toContain('launch_screen_stu');
});
