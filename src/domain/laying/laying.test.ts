/*
 * Checks the way from the settings sheet to a running task and its download: the copies entry, the
 * request and visible sections made from the choices, the progress read from a record, and the
 * name of the saved file. Most expectations name only the fields that matter to their row, so
 * other fields may change freely.
 */
import { downloadName } from '@/domain/text/text';
import {
  ContentMode,
  copiesText,
  LayingMode,
  maskRequest,
  PageType,
  sectionsShown,
  type MaskChoices,
} from './settings';
import { progressOf } from './tasks';

// Each type reads its own step field: in the fourth row type 3 ignores `currentStep` 9 and takes
// step 1, which is 11 percent. A type without a kind stays at 0.
test.each([
  [1, { currentStep: 3, currentStepString: '开始==>正在铺码' }, { percent: 33, message: '正在铺码', isDone: false }],
  [1, { currentStep: 99, currentStepString: '失败' }, { percent: 0, message: '失败', isFailed: true }],
  [2, { extendCurrentStep: 9, extendCurrentStepString: 'a==>b' }, { percent: 100, message: 'b', stepMsg: 'b' }],
  [3, { currentStep: 9, extendClassCurrentStep: 1, mask: null, qbJson: null }, { percent: 11, message: '' }],
  [3, { extendClassCurrentStep: 9, mask: { qbId: 'work', isQbOrQbr: 2 } }, { isDone: true, mask: undefined }],
  [0, { currentStep: 9 }, { percent: 0, isDone: false }],
])('a task of type %i with %j', (stepType, record, progress) => {
  expect(progressOf(record, stepType)).toMatchObject(progress);
});

test('the copies entry holds 1 to 99, or nothing', () => {
  expect(['', 'a', '0', '-3', '07', '2a', '99'].map(copiesText)).toEqual(['', '', '1', '1', '7', '2', '99']);
});

/**
 * The class is set although the mode doesn't use it, so the first row below shows that it is
 * dropped from the request.
 */
const first: MaskChoices = {
  isLecturing: false,
  wordPageType: PageType.portrait,
  contentMode: ContentMode.together,
  isChangeColor: 1,
  mode: LayingMode.single,
  classId: 'class',
  copies: '',
  isAutoMark: 1,
};

test.each<[Partial<MaskChoices>, request: object, shown: object]>([
  [{}, { autoGenerateClass: false, classId: undefined, extendCopies: null }, { print: true, indexing: true }],
  [{ mode: LayingMode.perStudent }, { autoGenerateClass: true, classId: 'class' }, { modes: true }],
  [
    { contentMode: ContentMode.separateCard },
    { isUseLastFileToMask: 2, isChangeColor: 1, isAutoMark: 1 },
    { print: false, indexing: false },
  ],
  [
    { isLecturing: true, mode: LayingMode.copies, copies: '2' },
    { isUseLastFileToMask: 1, autoGenerateClass: false, classId: '999999999', extendCopies: 2 },
    { modes: false, print: true, indexing: true },
  ],
])('the choices %j', (changed, request, shown) => {
  expect(maskRequest('work', 2, { ...first, ...changed })).toMatchObject(request);
  expect(sectionsShown({ ...first, ...changed })).toMatchObject(shown);
});

// An encoded slash must not survive decoding as a path separator, and a lone percent sign, which
// can't be decoded, leaves the name as it is.
test.each([
  ['https://school/files/a/35%E7%8F%AD.zip?v=1/2', '35班.zip'],
  ['https://school/files/..%2F..%2Fx.zip', '.._.._x.zip'],
  ['https://school/files/100%.zip', '100%.zip'],
  ['https://school/files/', '_'],
  ['https://school/files/..', '_'],
])('%s is kept as %s', (link, name) => expect(downloadName(link)).toBe(name));
