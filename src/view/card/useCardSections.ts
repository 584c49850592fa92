import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { queryQuestionRegroupToJobCheckPath } from '@/api/core/paths';
import { useQuestionRegroupToJobCheck } from '@/api/works/answerCards';
import { sectionsOfStored, type CardSection } from '@/domain/cards/card';
import type { CardQuestion } from '@/domain/works/sections';
import { invalidate } from '@/store/queryClient';

/** A card that was published a moment ago may take a while to be found. */
const reloadDelays = [3000, 5000];

/** The stored card until it is edited; from then on no reply counts, until the editor is given a card anew. */
export function useCardSections(previewData?: { id?: string }, isTemplate?: boolean) {
  const query = useQuestionRegroupToJobCheck(previewData?.id);
  const stored = query.data?.detailList;
  const taken = (meanwhile: CardSection[] = []) => ({
    previewData,
    stored,
    isEdited: false,
    sections: stored ? sectionsOfStored(stored, isTemplate) : meanwhile,
  });
  const [card, setCard] = useState(() => taken());
  if (card.previewData !== previewData || (card.stored !== stored && !card.isEdited)) setCard(taken(card.sections));
  // When the card can't be read, what was in the editor before is shown again.
  const isAwaited = !stored && (query.isLoading || (query.isError && card.sections.length === 0));

  const reload = useEffectEvent(() => {
    if (previewData?.id && !stored) invalidate(queryQuestionRegroupToJobCheckPath);
  });
  useEffect(() => {
    const timers = reloadDelays.map((delay) => setTimeout(() => reload(), delay));
    return () => timers.forEach(clearTimeout);
  }, []);

  const edit = useCallback(
    (change: (sections: CardSection[]) => CardSection[]) =>
      setCard((now) => ({ ...now, isEdited: true, sections: change(now.sections) })),
    [],
  );
  const changeQuestion = useCallback(
    (question: CardQuestion, changes: Partial<CardQuestion>) =>
      edit((sections) =>
        sections.map((section) => ({
          ...section,
          questionBankTopicDomains: section.questionBankTopicDomains.map((each) =>
            each === question ? { ...each, ...changes } : each,
          ),
        })),
      ),
    [edit],
  );
  return { sections: card.sections, isEdited: card.isEdited, query, isAwaited, edit, changeQuestion };
}
