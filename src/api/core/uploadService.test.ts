/*
 * Checks what uploads post, which cached reads they make stale and how a failure reaches the user.
 * `request` is mocked, so each test sets the server's reply with `answer` and reads the posted
 * form back with `sentParts`.
 */
import type { MicroLessonParams } from '@/domain/lessons/lessonUpload';
import { files } from '@/platform/files/files';
import { request } from '@/platform/net/http';
import { Toast } from '@/popup/Toast';
import { queryClient } from '@/store/queryClient';
import { uploadService } from './uploadService';
import { write } from './write';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const reply = (envelope: object) => ({ status: 200, text: JSON.stringify(envelope), header: () => null });
const answer = (envelope: object) => jest.mocked(request).mockResolvedValue(reply(envelope));

/**
 * Looks at the last request only, and gives a file by its name.
 */
const sentParts = () => {
  const form = jest.mocked(request).mock.lastCall![0].body as unknown as Iterable<[string, string | { name: string }]>;
  return [...form].map(([name, value]) => `${name}=${typeof value === 'string' ? value : value.name}`);
};

// There are no files at the paths used here, so four bytes stand in for their content.
beforeEach(() => void jest.spyOn(files, 'readBytes').mockResolvedValue(new Uint8Array(4)));
afterEach(() => jest.restoreAllMocks());

const lesson: MicroLessonParams = {
  topicId: 't',
  qbId: 'q',
  isQbOrQbr: 2,
  type: 1,
  seconds: 61,
  fileType: 'mp4',
  onlyCourse: 0,
  isPublish: 0,
  studentId: 's',
};

test.each([
  ['to everybody', { ...lesson, isStudent: 1 }, []],
  ['to one student', { ...lesson, isStudent: 0 }, ['isStudent=0', 'studentId=s']],
])('a lesson goes %s', async (_, params, student) => {
  answer({ status: 0, data: 'upload' });
  // This reply is used up first, by the search for a lesson that is already there. It finds none,
  // so the video is sent and gets the standing answer.
  jest.mocked(request).mockResolvedValueOnce(reply({ status: 0, data: [] }));
  expect(await uploadService.uploadVideos({ path: '/cache/a', filename: 'Lesson', size: 4 }, params)).toBe('upload');
  // `onlyCourse` is 0 and left out, whereas `isPublish` is sent even as 0. `studentId` goes along
  // only when `isStudent` is 0.
  expect(sentParts()).toEqual([
    ...['file=Lesson', 'name=Lesson', 'topicId=t', 'qbId=q', 'isQbOrQbr=2', 'type=1', 'seconds=61'],
    ...['fileType=mp4', 'size=4', 'isPublish=0', ...student],
  ]);
});

test('a record is read again once its file was added', async () => {
  answer({ status: 0, data: 'id' });
  const keys = [['queryOcSfDetails'], ['OpenCourseKey'], ['other']];
  keys.forEach((key) => queryClient.setQueryData(key, []));
  const stale = () => keys.filter((key) => queryClient.getQueryState(key)?.isInvalidated);
  await uploadService.addOcSf({ type: 5, openCourseId: 'o' });
  expect(sentParts()).toEqual(['type=5', 'openCourseId=o']);
  expect(stale()).toEqual([['queryOcSfDetails'], ['OpenCourseKey']]);
});

test('a write that begins with a failed upload stops there and tells the user once', async () => {
  answer({ status: 1, errMsg: '文件过大' });
  const told = jest.spyOn(Toast, 'error');
  const hidden = jest.spyOn(Toast, 'hide');
  const apply = write<void>({
    path: '/apply',
    loading: '正在提交',
    success: '提交成功',
    // The upload is a write of its own and has told the user by the time it rejects, so the outer
    // write must neither tell it again nor hide the toast.
    post: () => uploadService.uploadImages([{ path: '/cache/a', name: 'a.png', mime: 'image/png', size: 4 }]),
  });
  await expect(apply.send()).rejects.toMatchObject({ errMsg: '文件过大' });
  expect(told).toHaveBeenCalledTimes(1);
  expect(hidden).not.toHaveBeenCalled();
});
