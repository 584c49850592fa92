import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useDeleteQbrPhotosMutation, useQuestionRegroupToJobCheck, type ChildsWork } from '@/api/works/submitWork';
import { sectionTitle } from '@/domain/student/report';
import {
  answerOf,
  lastPhoto,
  photoRule,
  shownSections,
  submissionOf,
  type AnswerSheet,
} from '@/domain/student/submission';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { FootButton } from '@/ui/buttons/FootButton';
import { useBusy } from '@/ui/buttons/useBusy';
import { Card, cardStyles } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { draftPath, keepDraft, useKeptDraft, type Draft } from './draft';
import { handIn, unsentOf } from './handIn';
import { ItemRow } from './ItemRow';
import { PhotoTiles } from './PhotoTiles';

/** Hands a work in without a pen: its choices by a tap, the rest as photos. */
export default function SubmitWork() {
  const { title, qbId, periodId, submitEnable = true } = useParams('SubmitWork');
  useNavHeader(title);
  const work = { questionRegroupId: qbId, periodId: periodId || undefined };
  const query = useQuestionRegroupToJobCheck(work);
  const [path] = useState(() => draftPath(work));
  const draft = useKeptDraft(path, query.data);
  return (
    <View style={styles.screen}>
      {query.data && draft ? (
        <Form work={work} sheet={query.data} path={path} draft={draft} submitEnable={submitEnable} />
      ) : (
        <ListState query={query} empty={null} />
      )}
    </View>
  );
}

interface FormProps {
  work: ChildsWork;
  sheet: AnswerSheet;
  path: string;
  draft: Draft;
  submitEnable: boolean;
}

function Form({ work, sheet, path, draft, submitEnable }: FormProps) {
  const [choices, setChoices] = useState(draft.choices);
  const choose = useCallback((id: string, answer: string) => setChoices((all) => ({ ...all, [id]: answer })), []);
  const [picked, setPicked] = useState(draft.photos);
  const { isBusy, run } = useBusy();
  const sections = shownSections(sheet);
  const takesPhotos = photoRule(sheet) !== 1;
  const stored = sheet.qbrPhotoDomains ?? [];
  const unsent = unsentOf(picked, stored);
  useEffect(() => {
    void keepDraft(path, sheet, { choices, photos: unsentOf(picked, sheet.qbrPhotoDomains ?? []) });
  }, [path, sheet, choices, picked]);
  const dropPhotos = () => keepDraft(path, sheet, { choices, photos: [] });

  // What is being sent goes on without the screen.
  useLeaveGuard(unsent.length > 0 && !isBusy, async () => {
    const isLeaving = await confirm({ title: '照片还未提交，确定要离开吗？' });
    if (isLeaving) await dropPhotos();
    return isLeaving;
  });

  const isNeeded = photoRule(sheet) === 0 && stored.length === 1;
  const photos = [
    ...stored.map(({ id, photoUrl }) => ({
      uri: photoUrl,
      remove() {
        if (isNeeded) return Toast.error(lastPhoto);
        setPicked(unsent);
        useDeleteQbrPhotosMutation.start([{ id }]);
      },
    })),
    ...unsent.map((photo) => ({
      uri: photo.path,
      remove: () => setPicked((all) => all.filter((other) => other !== photo)),
    })),
  ];

  function submit() {
    const submission = submissionOf(sheet, choices, photos.length, submitEnable);
    if ('refusal' in submission) return Toast.error(submission.refusal);
    const { gradeId = '', subjectId = '', editionId = '' } = sheet.questionRegroupDomain ?? {};
    const answers = { ...work, gradeId, subjectId, editionId, qbtRedisDomains: submission.entries };
    void run(() => handIn(answers, unsent).then(dropPhotos));
  }

  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        {sections.map((section, index) => (
          <Card key={index} style={styles.card}>
            {section.isShowOwn === 0 && <Text style={cardStyles.title}>{sectionTitle(section)}</Text>}
            {section.questions.map((question) => (
              <ItemRow
                key={question.id}
                question={question}
                answer={answerOf(question, choices)}
                submitEnable={submitEnable}
                onChange={choose}
              />
            ))}
          </Card>
        ))}
        {!takesPhotos && sections.length === 0 && (
          <Text style={styles.hint}>这份作业不用在手机上作答，写完后点“提交”告诉老师即可。</Text>
        )}
        {takesPhotos && (
          <Card>
            <Text style={styles.hint}>按页拍照上传你的答案(不要两页合拍）</Text>
            <PhotoTiles
              photos={photos}
              canChange={submitEnable}
              onAdd={(added) => setPicked((all) => [...all, ...added])}
            />
          </Card>
        )}
      </ScrollView>
      <FootButton title="提交" enabled={submitEnable && !isBusy} onPress={submit} />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  content: { ...column.form, padding: 12, gap: 12 },
  card: { gap: 14 },
  hint: { fontSize: 14, color: colors.secondary },
});
