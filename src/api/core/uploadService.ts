import type { MicroLessonParams, VideoFile } from '@/domain/lessons/lessonUpload';
import type { MicroLesson } from '@/domain/lessons/microLesson';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { formatDate } from '@/domain/time/time';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import type { FilePart } from '@/platform/net/multipart';
import { getLoginStatus } from '@/store/loginState';
import { longTimeout, postAPI, postFormAPI, postFormAPITest, type FormPart } from './client';
import { queryAppQbtsKey, querySingleMic, recordLinkKeys } from './keys';
import { once } from './once';
import {
  addOwnClassRecord,
  queryHandwritingDetailsPath,
  queryMicroLessonsWithTeacherPath,
  queryOwnClassRecordDetails,
  updateMicroLessonsPath,
  uploadPicBase64,
  uploadPicsPath,
  uploadQuestionBankTopicsWordPath,
  uploaVideoPath,
} from './paths';
import { write, type WriteRow } from './write';

type Fields = Record<string, string | number | FilePart | null | undefined>;

type UploadRow = Omit<WriteRow<FormPart[], unknown>, 'post' | 'body' | 'then' | 'moves'>;

const upload = <Reply>(row: UploadRow) =>
  write<FormPart[], Reply>({ ...row, post: (parts) => postFormAPI(row.path, parts, row.timeout) }).send;

/** Each field becomes a part of its name, in their order; what is absent is not sent. */
const formParts = (fields: Fields): FormPart[] =>
  Object.entries(fields).flatMap(([name, value]) =>
    value == null ? [] : [[name, typeof value === 'object' ? value : String(value)] as const],
  );

/** An upload of a record's fields and, with some records, a file. */
function addRecord(path: string, refresh: string[]) {
  const row = { path, timeout: longTimeout, refresh };
  const withFile = upload({ ...row, loading: '正在上传', success: '上传成功' });
  const without = upload({ ...row, loading: '正在处理', success: '处理成功' });
  return (fields: Fields, file?: FilePart) => (file ? withFile : without)(formParts({ ...fields, file }));
}

function microLessonUploadForm({ path, filename, size }: VideoFile, params: MicroLessonParams): FormPart[] {
  const name = filename || formatDate(Date.now(), 'yyyy-MM-dd_HH:mm');
  const { topicId, qbId, isQbOrQbr, type, seconds, fileType, isPublish, isStudent, studentId, isQbt } = params;
  return formParts({
    file: { uri: path, name, type: 'video/mp4' },
    name,
    pageId: params.pageId || undefined,
    topicId,
    qbId,
    isQbOrQbr,
    type,
    seconds,
    fileType,
    size,
    qbtId: params.qbTypeId || undefined,
    onlyCourse: params.onlyCourse || undefined,
    isPublish,
    ...(isStudent === 0 && { isStudent, studentId }),
    isQbt,
    chapterKnowledgeId: params.chapterKnowledgeId || undefined,
  });
}

const images = { path: uploadPicsPath, refresh: [queryAppQbtsKey] };
const sendImages = upload<string[]>({ ...images, loading: '正在上传', success: '上传成功' });
const sendSomeOfMore = upload<string[]>(images);
const sendBase64 = upload<string>({ path: uploadPicBase64 });
const sendDocument = upload<{ questionBankTopicDomains?: QuestionBankTopicDomain[] }>({
  path: uploadQuestionBankTopicsWordPath,
  timeout: longTimeout,
  loading: '正在识别',
  success: '上传成功',
});
const sendClassRecord = write<{ file: FilePart; fields: Fields }>({
  path: addOwnClassRecord,
  loading: '正在上传',
  success: '上传成功',
  post: ({ file, fields }) =>
    once({
      asked: [{ of: file, sent: fields.name }],
      newest: () => postAPI(queryOwnClassRecordDetails, {}),
      isIt: (record: { id: string; name: string }, name) => record.name === name,
      make: () => postFormAPI<unknown>(addOwnClassRecord, formParts({ file, ...fields }), longTimeout),
      takeUp: () => undefined,
    }),
}).send;
const sendOcSfs = upload({ path: '/qbms/ocSfRest/addOcSfs', timeout: longTimeout });

type OnProgress = (sent: number, total: number) => void;

interface LessonUpload {
  video: VideoFile;
  params: MicroLessonParams;
  onProgress?: OnProgress;
  refresh: string[];
}

/** Gives a lesson what was chosen since it was sent; who may see it comes first. */
async function changeLesson(lesson: MicroLesson, { filename }: VideoFile, params: MicroLessonParams) {
  const { id, isPublish, chapterKnowledgeDomain, name } = lesson;
  const fields = [
    ['isPublish', isPublish, params.isPublish],
    ['chapterKnowledgeId', chapterKnowledgeDomain?.id, params.chapterKnowledgeId],
    ['name', name, filename],
  ] as const;
  for (const [field, present, wanted] of fields)
    if (wanted !== undefined && wanted !== present)
      await postAPI(updateMicroLessonsPath, { ids: [id], [field]: wanted });
}

const sendVideo = write<LessonUpload, string>({
  path: uploaVideoPath,
  post: ({ video, params, onProgress }) =>
    once({
      // A video that is picked from the album again has another path.
      asked: [{ of: [params.topicId, video.size || video.path], sent: params.seconds }],
      newest: (pageSize) =>
        postAPI(queryMicroLessonsWithTeacherPath, {
          teacherId: getLoginStatus().user?.id,
          topicId: params.topicId,
          pageNumber: 1,
          pageSize,
        }),
      isIt: (lesson: MicroLesson, seconds) => lesson.seconds === seconds,
      make: () => postFormAPITest<string>(uploaVideoPath, microLessonUploadForm(video, params), onProgress),
      async takeUp([lesson]) {
        await changeLesson(lesson!, video, params);
        return '';
      },
    }),
  error: { text: '系统异常' },
  refresh: ({ refresh }) => refresh,
}).send;

/** Sends files to the server. Each upload gives the reply's data, or rejects after the user has been told why. */
export const uploadService = {
  /** Gives the pictures' addresses in their order. Whoever sends a part of more pictures tells how far it is. */
  uploadImages: (images: PickedImage[], { isPart = false } = {}) =>
    (isPart ? sendSomeOfMore : sendImages)(
      images.map(({ path, name, mime }) => ['files', { uri: path, name, type: mime }]),
    ),

  /** Takes the base64 text of a PNG picture and gives its address. */
  uploadSingleImages: (base64: string) => sendBase64([['filePic64', `data:image/png;base64,${base64}`]]),

  /** Has the server recognise the questions of a document. */
  uploadFiles: (file: FilePart | undefined, fields: Fields) => sendDocument(formParts({ file, ...fields })),

  /** Gives the id under which the server tells how far it is with the video; none: it has all of it already. */
  uploadVideos: (
    video: VideoFile,
    params: MicroLessonParams,
    onProgress?: OnProgress,
    keepWorkLists = false,
    refreshQuestionLessons = false,
  ) =>
    sendVideo({
      video,
      params,
      onProgress,
      refresh: [...(keepWorkLists ? [] : [queryAppQbtsKey]), ...(refreshQuestionLessons ? [querySingleMic] : [])],
    }),

  /** The board of a class as a PDF. */
  addOwnClassRecord: (file: FilePart, fields: Fields) => sendClassRecord({ file, fields }),

  /** Files and links of several teaching-research records at once. */
  addOcSfs: (records: Fields[]) => sendOcSfs(records.flatMap(({ file, ...fields }) => formParts({ file, ...fields }))),

  addOcSf: addRecord('/qbms/ocSfRest/addOcSf', recordLinkKeys),

  addOwnHandwriting: addRecord('/qbms/handwritingRest/addOwnHandwriting', [queryHandwritingDetailsPath]),
};
