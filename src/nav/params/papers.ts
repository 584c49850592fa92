import type { ChildsPicks } from '@/domain/papers/basket';
import type { PaperOptions } from '@/domain/papers/paperOptions';
import type { BankApplicationRecord, TeachingTopicParams } from '@/domain/papers/questionBank';
import type { PaperDocument } from '@/domain/works/paperDocument';

export interface PapersParams {
  Combination: {
    questionBankId?: string;
    periodId?: string | null;
    questionBankType?: number;
    subjectId?: string;
    qbtRedisKeyType?: number;
    title?: string;
  };
  PaperPageLayout: Partial<PaperOptions & ChildsPicks> & {
    /** What stands on the paper: the first three characters of its code. */
    outFuseSet: string;
    /** Makes the paper in the screen's place, with `isPreview` 0 a preview. The buttons rest until it has ended. */
    callback?: (outFuseSet: string, isPreview?: 0) => unknown;
    isWeekly?: boolean;
    weeklyId?: string;
  };
  UserTeachingList: { autoEnter?: boolean };
  ChooseTeachingTopic: TeachingTopicParams;
  PaperTopic: { questionBankId: string; subjectId?: string; qbtRedisKeyType?: number; title?: string };
  CreateSuccess: PaperDocument;
  ApplyTip: { item: BankApplicationRecord };
  PublishSuccess: { id?: string; name?: string };
}
