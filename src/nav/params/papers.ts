export interface PapersParams {
  Combination: {
    questionBankId?: string;
    periodId?: string | null;
    questionBankType?: number;
    subjectId?: string;
    qbtRedisKeyType?: number;
    title?: string;
  };
  PaperPageLayout: { weeklyId?: string; isWeekly?: boolean; outFuseSet?: string };
}
