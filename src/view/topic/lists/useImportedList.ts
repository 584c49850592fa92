import { uploadQuestionBankTopicsWord } from '@/api/works/workQuestions';
import { rowOf } from '@/domain/editing/questionRows';
import { delay } from '@/domain/time/time';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { loadingSeconds } from '@/popup/Toast';
import { useQuestionList } from './useQuestionList';

async function giveUp(): Promise<never> {
  await delay(loadingSeconds * 1000);
  throw new Error('No answer in time');
}

/** The questions of a document; a save takes the place of all that the work holds. */
export function useImportedList(route: 'WordList' | 'WordListMovie') {
  const params = useParams(route);
  const { title, qbId, pickerResult, defaultTypes } = params;
  useNavHeader(title);
  const list = useQuestionList(route, defaultTypes, () => pickerResult.map((question) => rowOf(question)));

  /** Answers with the stored questions, in the order of the list. */
  async function save() {
    await list.checkAnswers();
    const { edits } = list.now();
    const storing = uploadQuestionBankTopicsWord.send({
      askedAt: Date.now(),
      questionBankId: qbId,
      questionBankTopicDomains: list.questions(),
      titleUseTypes: params.titleUseTypes,
      topicContentUseTypes: params.topicContentUseTypes || undefined,
      specialtopicUsePrefixs: params.specialtopicUsePrefixs || undefined,
      specialTitleUsePrefixs: params.specialTitleUsePrefixs || undefined,
    });
    // Also by an answer that comes after this has given up: then nobody is asked to save it once more.
    const saved = storing.then((stored) => {
      list.markSaved(edits);
      return stored?.questionBankTopicDomains ?? [];
    });
    // The school may take minutes, or never answer: by then the list can be corrected, and sent in its place.
    return Promise.race([saved, giveUp()]);
  }
  return { title, qbId, list, save };
}
