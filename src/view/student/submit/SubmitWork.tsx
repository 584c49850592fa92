import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useDeleteQbrPhotosMutation, useQuestionRegroupToJobCheck, type ChildsWork } from '@/api/works/submitWork';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { sectionTitle } from '@/domain/student/report';
import {
  answerOf,
  lastPhoto,
  photoRule,
  shownSections,
  submissionOf,
  type AnswerSheet,
  type Choices,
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
import { handIn, unsentOf } from './handIn';
import { ItemRow } from './ItemRow';
import { PhotoTiles } from './PhotoTiles';

/** Hands a work in without a pen: its choices by a tap, the rest as photos. */
export default function SubmitWork() {
  const { title, qbId, periodId, submitEnable = true } = useParams('SubmitWork');
  useNavHeader(title);
  const work = { questionRegroupId: qbId, periodId: periodId || undefined };
  const query = useQuestionRegroupToJobCheck(work);
  return (
    <View style={styles.screen}>
      {query.data ? <Form work={work} sheet={query.data} submitEnable={submitEnable} /> : <ListState query={query} />}
    </View>
  );
}

/** Who leaves the form by mistake finds his choices again, for as long as the reply is kept that they were made on. */
const drafts = new WeakMap<AnswerSheet, Choices>();

function useChoices(sheet: AnswerSheet) {
  const [choices, setChoices] = useState(drafts.get(sheet) ?? {});
  useEffect(() => void drafts.set(sheet, choices), [sheet, choices]);
  const choose = useCallback((id: string, answer: string) => setChoices((all) => ({ ...all, [id]: answer })), []);
  return { choices, choose };
}

function Form({ work, sheet, submitEnable }: { work: ChildsWork; sheet: AnswerSheet; submitEnable: boolean }) {
  const { choices, choose } = useChoices(sheet);
  const [picked, setPicked] = useState<PickedImage[]>([]);
  const { isBusy, run } = useBusy();
  const sections = shownSections(sheet);
  const takesPhotos = photoRule(sheet) !== 1;
  const stored = sheet.qbrPhotoDomains ?? [];
  const unsent = unsentOf(picked, stored);
  // What is being sent goes on without the screen.
  useLeaveGuard(unsent.length > 0 && !isBusy, () => confirm({ title: '照片还未提交，确定要离开吗？' }));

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
    void run(() => handIn({ ...work, gradeId, subjectId, editionId, qbtRedisDomains: submission.entries }, unsent));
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
