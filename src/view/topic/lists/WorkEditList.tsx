/*
 * Edits the stored questions of a work. The list starts empty, is loaded once from the first reply
 * after mounting, and may then be overtaken by a draft that was kept while the app was away. Texts
 * from a document come through the store: `TopicStyleCard` puts them into `pickResult`, and the
 * effect here merges them into the rows. A work without questions offers a blank one or an import
 * instead.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { sentLists } from '@/api/works/sentLists';
import { useWorkDetailData } from '@/api/works/workQuestions';
import { blankQuestion, withDefaultCount } from '@/domain/editing/editedQuestion';
import { rowOf, withPickedStems } from '@/domain/editing/questionRows';
import { navigate, replaceRoute } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { useSteps } from '@/nav/useSteps';
import { changePickResult, changeRepick } from '@/store/slices/correct';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { ListState } from '@/ui/lists/ListState';
import { chooseType } from '@/view/mediarecord/ChoosType';
import { useAskToSave } from './leaving';
import { resumeList, useKeptList } from './listDraft';
import { QuestionList } from './QuestionList';
import { useListUpdate } from './useListUpdate';
import { useQuestionList } from './useQuestionList';

const noTypes: never[] = [];

/**
 * The pick is in the shared store and outlasts this screen, so it is cleared after use and on
 * unmount; otherwise its texts would be merged into the next work that is opened.
 */
function forgetPick() {
  dispatch(changePickResult([]));
  dispatch(changeRepick(false));
}

/** Edits the questions of a work that exists. */
export default function WorkEditList() {
  const { qbId, title, type, isCard, canEdit = false, defaultTypes = noTypes } = useParams('WorkEditList');
  useNavHeader(title, undefined, 12);
  // Sent without `repick`, so the texts come back to this list instead of opening a new one.
  useHeaderButton(isCard ? '文件关联' : undefined, () => navigate('TopicStyleCard', { qbId, defaultTypes }));
  const list = useQuestionList('WorkEditList', defaultTypes);
  const { load, resume, replace, now } = list;
  const { save } = useListUpdate(list, qbId);
  useKeptList(list, qbId);
  const { isBusy, run, runBeside } = useSteps();
  // Any unsaved edit counts here, not just typing: after deleting every question no rows are left,
  // and `hasTyped` would answer false.
  useAskToSave(list.isUnsaved, () => run(save));

  // Only the first reply of this opening is taken: from then on the list knows better.
  const query = useWorkDetailData(qbId);
  // Looked up once per mount. If `sentLists` still has a list for this work, its questions are
  // loaded in place of the reply's.
  const [left] = useState(() => sentLists.missingAt(Date.now()).find((sent) => sent.qbId === qbId));
  const hasAnswered = query.isFetchedAfterMount && query.isSuccess;
  const isTaken = useRef(false);
  const pickResult = useSelector(({ correct }) => correct.pickResult);
  useEffect(() => {
    if (hasAnswered && !isTaken.current) {
      isTaken.current = true;
      // `left` also hands its `known` and `at` to `load`, so the next save can still learn the ids
      // of questions that were sent without one.
      const stored = query.data?.detailList ?? [];
      load(
        (left?.questions ?? stored).map((one) => rowOf(one.optionCount ? one : withDefaultCount(one))),
        left,
      );
      // Comes after `load`: loaded rows count as saved, while a resumed draft takes their place as
      // an edit and so enables saving.
      void resumeList({ resume, replace, now }, qbId, stored);
    }
    // Texts wait until the rows are loaded, as there is nothing to merge them into before.
    // Clearing the store runs the effect again, which then finds an empty pick.
    if (isTaken.current && pickResult.length > 0) {
      replace(withPickedStems(now().rows, pickResult));
      forgetPick();
    }
  }, [hasAnswered, query.data, left, pickResult, qbId, load, resume, replace, now]);
  useEffect(() => forgetPick, []);

  const fill = () =>
    chooseType({
      // Choice 1 starts with a blank question, an edit that can be saved at once. Any other leaves
      // for the import with `repick`, which carries its questions to `WordList`.
      submit: (choice) =>
        choice === 1
          ? replace([rowOf({ ...blankQuestion(1), topicSequence: 1, page: 1 })])
          : replaceRoute('TopicStyleCard', { qbId, repick: true, title, type, defaultTypes }),
    });
  const noQuestions = (
    <View style={styles.empty}>
      <EmptyComponent title="" />
      <Text style={styles.hint}>
        暂无题目数据，
        <Text role="link" style={styles.link} onPress={fill}>
          重新上传
        </Text>
        {' ?'}
      </Text>
    </View>
  );
  return (
    <QuestionList
      list={list}
      canEdit={canEdit}
      showAdd={canEdit}
      hideDelete={isCard}
      empty={<ListState query={query} empty={hasAnswered ? noQuestions : null} />}
      buttons={[{ title: '保存', enabled: list.isUnsaved && !isBusy, onPress: () => void runBeside(save) }]}
    />
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center' },
  hint: { fontSize: 16, color: colors.faint },
  link: { color: colors.primary },
});
