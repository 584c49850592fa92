/*
 * Checks how `placeStamp` treats a stamp while its picture is taken and uploaded, using the real
 * store with the upload and the toasts mocked.
 */
import { uploadService } from '@/api/core/uploadService';
import type { MarkItem } from '@/domain/marking/mark';
import { boxOf } from '@/domain/marking/testBoxes';
import { Toast } from '@/popup/Toast';
import { changeBiaoList } from '@/store/slices/correct';
import { dispatch } from '@/store/store';
import { addMarks, clearOut, marking, revoke } from './drawnMarks';
import { MarkSaver } from './MarkSaver';

jest.mock('@/popup/Toast');
jest.mock('@/api/core/uploadService', () => ({ uploadService: { uploadSingleImages: jest.fn() } }));

const box = boxOf();
/**
 * Marks are told apart by key, so these two can share a box.
 */
const [stamp, tick] = [1, 2].map((key) => ({ key, info: box })) as [MarkItem, MarkItem];
/**
 * A timer fires after the pending promise callbacks, by which time the mocked upload has run its
 * course.
 */
const settled = () => new Promise((done) => setTimeout(done));

function place(takePhoto: () => Promise<string>) {
  const saver = new MarkSaver();
  // Needed before placing: without inputs a failed picture would raise no toast.
  saver.use({ asked: () => ({}), questions: [], currentQuestions: async () => [], onSaved: jest.fn() });
  saver.placeStamp(stamp, takePhoto);
}

beforeEach(() => {
  // Comes before `clearOut`, which removes only marks whose box is on show.
  dispatch(changeBiaoList([box]));
  clearOut();
  jest.mocked(uploadService.uploadSingleImages).mockResolvedValue('stamp.png');
});

test('a stamp whose picture could not be taken says so, and goes again', async () => {
  place(() => Promise.reject(new Error('The page has not come')));
  expect(marking().allList).toEqual([stamp]);
  await settled();
  expect(Toast.error).toHaveBeenCalledWith('标记失败，请重试');
  expect(marking().allList).toEqual([]);
});

test('a stamp keeps its place among the marks while its picture is on its way, and can be undone', async () => {
  place(async () => 'picture');
  addMarks(tick);
  await settled();
  expect(marking().allList).toEqual([{ ...stamp, modelInfo: { modelUrl: 'stamp.png' } }, tick]);

  clearOut();
  place(async () => 'picture');
  // The stamp is gone before its address arrives; `replaceMark` then finds no such key and adds
  // nothing.
  revoke();
  await settled();
  expect(marking().allList).toEqual([]);
});
