import type { MicroLessonParams, RecordedWork, UploadFlags, VideoFile } from '@/domain/lessons/lessonUpload';
import type { LessonFilter, MicroLesson, WorksTextbook } from '@/domain/lessons/microLesson';

interface QuestionListParams extends Pick<RecordedWork, 'qbId' | 'periodId' | 'isQbOrQbr'> {
  name?: string;
  classId?: string;
  /** The work or teaching aid, whose textbook the picker of knowledge points starts from. */
  workItem?: WorksTextbook;
}

interface MovieRecordParams extends RecordedWork, Pick<QuestionListParams, 'name' | 'workItem'> {
  pageId?: string;
  /** Model answers, and typical wrong ones. */
  perfectList?: { modelUrl: string }[];
  errorList?: { modelUrl: string }[];
  showQbtContent?: string;
  zoomScalePhoneTopic?: number;
  /** Either: the question has just been made, and the way back leads to its new list. */
  imageType?: 'base64';
  fromWordMovie?: boolean;
}

export interface MicroLessonsParams {
  SubjectList: QuestionListParams;
  SubjectListV2: QuestionListParams;
  MovieRecord: MovieRecordParams;
  ProgressCircle: UploadFlags & { vidioInfo: VideoFile; params: MicroLessonParams };
  UploadSuccess: { qbId: string; isFromMovie?: boolean };
  VideoPlayer: { videoUrl: string; item?: MicroLesson };
  VideoPlayList: Pick<LessonFilter, 'topicId' | 'studentId' | 'teacherId' | 'isQbt' | 'qbId' | 'status'>;
  VideoPlayListClassfy: Pick<LessonFilter, 'topicId' | 'studentId' | 'periodId' | 'qbId'>;
  MicroList: {
    ownMicroLessons?: MicroLesson[];
    microLessons?: MicroLesson[];
    params?: { topicId?: string; qbtId?: string; gradeId?: string; subjectId?: string };
  };
  /** `initValue` 1 opens on the child's own lessons. */
  StuVideoPlayList: Pick<LessonFilter, 'studentId' | 'isQbt' | 'qbId' | 'status'> & { initValue?: number };
}
