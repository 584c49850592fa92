import type { PickedImage } from '@/domain/shell/pickedImage';
import { fetchQueryPathKey } from '@/domain/text/text';
import { formatDate } from '@/domain/time/time';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import type { FilePart } from '@/platform/net/multipart';
import { longTimeout, postFormAPI, postFormAPITest, type FormPart } from './client';
import { OpenCourseKey, queryAppQbtsKey, queryOcSfDetailsKey, querySingleMic } from './keys';
import {
  queryHandwritingDetailsPath,
  uploadPicBase64,
  uploadPicsPath,
  uploadQuestionBankTopicsWordPath,
  uploaVideoPath,
} from './paths';
import { write, type WriteRow } from './write';

type Fields = Record<string, string | number | FilePart | null | undefined>;

interface VideoFile {
  path: string;
  /** The lesson's name; without one the video is named after the time. */
  filename?: string;
  size: number;
}

export interface MicroLessonParams {
  pageId?: string | number;
  topicId: string;
  qbId: string;
  isQbOrQbr: number;
  type: number;
  seconds: number;
  fileType: string;
  qbTypeId?: string;
  onlyCourse?: number;
  isPublish?: number;
  /** 0: the lesson is for the student `studentId` alone. */
  isStudent?: number;
  studentId?: string;
  isQbt?: number;
  chapterKnowledgeId?: string;
}

type Upload = Omit<WriteRow<void, unknown>, 'post' | 'body' | 'then'> & { parts: FormPart[] };

const upload = <Reply>({ parts, ...row }: Upload) =>
  write<void, Reply>({ ...row, post: () => postFormAPI(row.path, parts, row.timeout) }).send();

/** Each field becomes a part of its name, in their order; what is absent is not sent. */
const formParts = (fields: Fields): FormPart[] =>
  Object.entries(fields).flatMap(([name, value]) =>
    value == null ? [] : [[name, typeof value === 'object' ? value : String(value)] as const],
  );

/** An upload of a record's fields and, with some records, a file. */
const addRecord =
  (path: string, refresh: string[]) =>
  <Reply>(fields: Fields, file?: FilePart) =>
    upload<Reply>({
      path,
      parts: formParts({ ...fields, file }),
      timeout: longTimeout,
      loading: file ? '正在上传' : '正在处理',
      success: file ? '上传成功' : '处理成功',
      refresh,
      refreshAfter: 500,
    });

function microLessonForm({ path, filename, size }: VideoFile, params: MicroLessonParams): FormPart[] {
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

/** Sends files to the server. Each upload gives the reply's data, or rejects after the user has been told why. */
export const uploadService = {
  /** Gives the pictures' addresses in their order. */
  uploadImages: (images: PickedImage[]) =>
    upload<string[]>({
      path: uploadPicsPath,
      parts: images.map(({ path, name, mime }) => ['files', { uri: path, name, type: mime }]),
      loading: '正在上传',
      success: '上传成功',
      refresh: [queryAppQbtsKey],
    }),

  /** Takes the base64 text of a PNG picture and gives its address. */
  uploadSingleImages: (base64: string) =>
    upload<string>({ path: uploadPicBase64, parts: [['filePic64', `data:image/png;base64,${base64}`]] }),

  /** Has the server recognise the questions of a document. */
  uploadFiles: (file: FilePart | undefined, fields: Fields) =>
    upload<{ questionBankTopicDomains?: QuestionBankTopicDomain[] }>({
      path: uploadQuestionBankTopicsWordPath,
      parts: formParts({ file, ...fields }),
      timeout: longTimeout,
      loading: '正在识别',
      success: '上传成功',
    }),

  /** Gives the id under which the server tells how far it is with the video. */
  uploadVideos: (
    video: VideoFile,
    params: MicroLessonParams,
    onProgress?: (sent: number, total: number) => void,
    keepWorkLists = false,
    refreshQuestionLessons = false,
  ) =>
    write<void, string>({
      path: uploaVideoPath,
      post: () => postFormAPITest(uploaVideoPath, microLessonForm(video, params), onProgress),
      errorText: '系统异常',
      refresh: [...(keepWorkLists ? [] : [queryAppQbtsKey]), ...(refreshQuestionLessons ? [querySingleMic] : [])],
      refreshAfter: 1500,
    }).send(),

  /** Files and links of several teaching-research records at once. */
  addOcSfs: (records: Fields[]) =>
    upload({
      path: '/qbms/ocSfRest/addOcSfs',
      parts: records.flatMap(({ file, ...fields }) => formParts({ file, ...fields })),
      timeout: longTimeout,
    }),

  addOcSf: addRecord('/qbms/ocSfRest/addOcSf', [queryOcSfDetailsKey, OpenCourseKey]),

  addOwnHandwriting: addRecord('/qbms/handwritingRest/addOwnHandwriting', [
    fetchQueryPathKey(queryHandwritingDetailsPath),
  ]),
};
