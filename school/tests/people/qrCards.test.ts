/** @jest-environment node */
import { drawQrCard } from '../../drawings/qrPicture';
import { qrCaptions } from '../../rules/account/qrCaptions';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { openSchool } from '../../server/openSchool';

// Checks that the captions looked up for a class's code name its school, class and purpose, and
// that the card drawn from them depends on every caption.
it('names school, class and purpose on a class’s card', () => {
  const code = {
    id: '1',
    type: '38',
    otherParameters: `organClassId=${classId(organIds.first, 35)}`,
    expirationTime: 0,
  };
  const captions = qrCaptions(openSchool().school.db, code);
  expect(captions).toEqual({ school: '第一中学', className: '九年级 35班', purpose: '学生扫码进班' });
  const card = drawQrCard('code', captions);
  // Each caption is swapped alone, so one that the drawing left out would give an equal card and
  // fail.
  for (const line of Object.keys(captions))
    expect(drawQrCard('code', { ...captions, [line]: '另一个' }).equals(card)).toBe(false);
});
