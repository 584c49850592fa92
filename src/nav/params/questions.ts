import type { Named } from '@/domain/account/user';
import type { EditedQuestion } from '@/domain/editing/editedQuestion';
import type { Numbering } from '@/domain/editing/numberingStyles';
import type { QuestionBankTopicDomain } from '@/domain/works/question';

/** The settings of a work that is yet to be made. */
interface NewWorkParams {
  title?: string;
  /** 1 homework, 2 exam, 3 handout. */
  type: number;
  subjectId: string;
  gradeId: string;
  chapterKnowledge?: string;
}

/** A work that gets its questions from a document. */
interface ImportParams {
  qbId: string;
  title?: string;
  type?: number;
  defaultTypes: Named[];
}
type ImportedParams = ImportParams & Numbering & { pickerResult: EditedQuestion[] };

export interface QuestionsParams {
  Card: {
    previewData?: { id?: string; name?: string };
    isPreview?: boolean;
    isTemplate?: boolean;
    /** 0: the card to start from was made from a general template. */
    isExtendTemplate?: number;
  };
  FilterTopicList: {
    data: { detailList?: QuestionBankTopicDomain[] };
    subjectId: string;
    gradeId: string;
    editionId?: string;
  };
  TopicStyle: NewWorkParams;
  TopicStyleCard: ImportParams & { repick?: boolean };
  TopicStyleMovie: { subjectId?: string };
  WordList: ImportedParams;
  WordListMovie: ImportedParams;
  MovieRecordSingleV2: { qbId: string; oldList: QuestionBankTopicDomain[] };
  SinglePhoto: NewWorkParams;
  WorkEditList: {
    subjectId?: string;
    qbId: string;
    title?: string;
    type?: number;
    classId?: string;
    isCard?: boolean;
    canEdit?: boolean;
    defaultTypes?: Named[];
  };
}
