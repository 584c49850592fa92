import type { MarkItem } from '@/domain/marking/mark';
import { Toast } from '@/popup/Toast';
import { MarkSaver } from './MarkSaver';

jest.mock('@/popup/Toast');

test('a stamp whose picture could not be taken says so', async () => {
  const saver = new MarkSaver();
  saver.use({ asked: () => ({}), questions: [], onSaved: jest.fn() });
  saver.placeStamp({} as MarkItem, () => Promise.reject(new Error('The page has not come')));
  await new Promise((settled) => setTimeout(settled));
  expect(Toast.error).toHaveBeenCalledWith('标记失败，请重试');
});
