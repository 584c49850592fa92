/*
 * Creates a work on the server as the screen opens and shows one blank question to fill in
 * meanwhile. The id of the new work is the gate: until it arrives `qbId` is '', the save button is
 * disabled and no draft is kept. Saving stores the list and then goes on to make the paper.
 */
import { useState } from 'react';
import { useQbTypeDetails } from '@/api/shell/lookups';
import { useAddOwnAppQbrMutation } from '@/api/works/works';
import { blankQuestion } from '@/domain/editing/editedQuestion';
import { rowOf } from '@/domain/editing/questionRows';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { useSteps } from '@/nav/useSteps';
import { hasTyped, leaveWithPaper, useAskToSave } from './leaving';
import { useKeptList } from './listDraft';
import { QuestionList } from './QuestionList';
import { useListUpdate } from './useListUpdate';
import { useOpening } from './useOpening';
import { useQuestionList } from './useQuestionList';

/**
 * One array for all renders, so that waiting for the types doesn't give the rows a new
 * `defaultTypes` each time.
 */
const noTypes: never[] = [];
const firstRows = () => [rowOf({ ...blankQuestion(1), topicSequence: 1, page: 1, score: 1, optionCount: 2 })];

/** A new work, typed or photographed question by question. */
export default function SinglePhoto() {
  const { title, type, subjectId, gradeId, chapterKnowledge } = useParams('SinglePhoto');
  useNavHeader(title);
  const [qbId, setQbId] = useState('');
  const types = useQbTypeDetails(subjectId);
  const list = useQuestionList('SinglePhoto', types.data ?? noTypes, firstRows);
  const { save } = useListUpdate(list, qbId);
  useKeptList(list, qbId);
  const { isBusy, run } = useSteps();
  const opening = useOpening(() =>
    useAddOwnAppQbrMutation
      .send({ name: title, qrType: type, subjectId, gradeId, chapterKnowledgeId: chapterKnowledge })
      .then(setQbId),
  );

  // The blank first row already counts as unsaved (`edits` 1, `saved` 0), so the question is asked
  // only once something is typed.
  useAskToSave(hasTyped(list), async () => !!qbId && run(save));

  const onPress = () => void run((from) => save().then(() => leaveWithPaper(qbId, title, from)));
  // The types are a need only while there are none: if a reload fails, those at hand still serve.
  return (
    <QuestionList
      list={list}
      needs={types.data ? [opening] : [opening, types]}
      showAdd
      buttons={[{ title: '保存', enabled: !!qbId && !isBusy, onPress }]}
    />
  );
}
