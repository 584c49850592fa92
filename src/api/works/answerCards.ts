/*
 * Lists a teacher's answer cards and card templates, reads the sections of a stored card, and
 * publishes a new one. Publishing splits the card into what it is made of and the terms for each
 * class; `makeForClassesOnce` needs the two apart to know an earlier try again.
 */
import { longTimeout, postAPI } from '@/api/core/client';
import { queryOwnQuestionRegroupsPath, queryQuestionRegroupToJobCheckPath } from '@/api/core/paths';
import { read, readPages } from '@/api/core/read';
import { write } from '@/api/core/write';
import { UserType } from '@/domain/account/user';
import { MakeType } from '@/domain/papers/paperOptions';
import { handlerQbrClassSet, partTerms, type QbrClassSet, type Terms } from '@/domain/works/publishing';
import type { CardQuestion, QbrTitleDomain } from '@/domain/works/sections';
import type { Work } from '@/domain/works/work';
import { makeForClassesOnce } from './makeForClassesOnce';
import { publishingKeys } from './workKeys';

export const CardTemplateDataKey = queryOwnQuestionRegroupsPath;

export const useCardListData = readPages<Work, [classId?: string]>((classId) => ({
  path: queryOwnQuestionRegroupsPath,
  params: { makeUserType: UserType.teacher, isCard: 0, classId },
  key: [`card_list_${classId ?? ''}`],
}));

export const useQueryCardTemplateData = readPages<Work>({
  path: queryOwnQuestionRegroupsPath,
  params: { isCardTemplate: 0 },
});

/** For the answer card that a teacher edits: the sections of a stored one. */
export const useQuestionRegroupToJobCheck = read<{ detailList?: QbrTitleDomain[] }, [questionRegroupId?: string]>(
  (questionRegroupId) => ({
    path: queryQuestionRegroupToJobCheckPath,
    params: { questionRegroupId, isReport: 0, isQuerySfs: 1 },
    isBackground: true,
    enabled: !!questionRegroupId,
  }),
);

export interface NewCard {
  gradeId: string;
  subjectId: string;
  ctchClassIds: string[];
  qbrTitleDomains?: QbrTitleDomain<CardQuestion>[];
  questionRegroupDomain: Terms & {
    name?: string;
    qrType: number;
    isAddScore: number;
    /** The template that it is made from. */
    superId?: string;
    /** 0: it is a template itself, whose questions are matched by order (`templateType` 1) or by type (2). */
    isCardTemplate?: number;
    templateType?: number;
  };
  qbrClassSets?: QbrClassSet[];
}

type PublishedCard = { teacherQbrId?: string } | null;

const addCardPath = '/qbms/qbRest/addClassStudentsCardReelV2s';

/** Makes an answer card and publishes it. */
export const useAddClassStudentsCardReels = write<NewCard, PublishedCard>({
  path: addCardPath,
  loading: '正在处理',
  success: '发布成功',
  post(card) {
    const { ctchClassIds, qbrClassSets, questionRegroupDomain, ...questions } = card;
    // The name is left out of what identifies the card, so a try under another name still counts
    // as the same card.
    const { name: _, ...settings } = questionRegroupDomain;
    const { terms, rest: kind } = partTerms(settings);
    const sets = ctchClassIds.map((classId) => {
      // A class without a choice of its own gets 1, while a given 0 is kept: for classes 34 and 35
      // with only `{ classId: '35', isPublish: 0 }`, class 34 gets 1 and class 35 gets 0.
      const isPublish = qbrClassSets?.find((set) => set.classId === classId)?.isPublish ?? 1;
      return handlerQbrClassSet({ ...terms, isPublish }, classId, true);
    });
    return makeForClassesOnce<PublishedCard>({
      of: [questions, kind],
      sets,
      makeType: MakeType.card,
      // Posts the card as it was given, name included. The class ids handed to `make` can be
      // ignored, because for a card it is called only with all of `sets`.
      make: () => postAPI(addCardPath, card, longTimeout),
      // Brings a card that was found again into the shape of the server's reply, so callers read
      // `teacherQbrId` either way.
      takeUp: ([made]) => ({ teacherQbrId: made!.id }),
    });
  },
  refresh: publishingKeys,
});
