import { queryOwnQuestionRegroupsPath, queryQuestionRegroupToJobCheckPath } from '@/api/core/paths';
import { readData, readPages } from '@/api/core/read';
import type { QbrTitleDomain } from '@/domain/works/sections';
import type { Work } from '@/domain/works/work';
import { ownWorksKey } from './workKeys';

const cardListKey = (classId?: string) => `card_list_${classId ?? ''}`;

/** The card lists of these classes, and that of all classes. */
export const cardListKeys = (classIds: string[]) => [...classIds, undefined].map(cardListKey);

export const CardTemplateDataKey = ownWorksKey;

export const useCardListData = readPages<Work, [classId?: string]>((classId) => ({
  path: queryOwnQuestionRegroupsPath,
  params: { makeUserType: 2, isCard: 0, classId },
  key: [cardListKey(classId)],
}));

export const useQueryCardTemplateData = readPages<Work>({
  path: queryOwnQuestionRegroupsPath,
  params: { isCardTemplate: 0 },
  key: [CardTemplateDataKey],
});

/** The sections of a stored card. */
export const useQuestionRegroupToJobCheck = readData<{ detailList?: QbrTitleDomain[] }, [questionRegroupId?: string]>(
  (questionRegroupId) => ({
    path: queryQuestionRegroupToJobCheckPath,
    params: { questionRegroupId, isReport: 0, isQuerySfs: 1 },
    isBackground: true,
    enabled: !!questionRegroupId,
  }),
);
