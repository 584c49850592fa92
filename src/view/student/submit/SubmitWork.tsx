/*
 * Lets a child answer a work by tapping options and photographing pages, then hands it all in. The
 * screen waits for both the sheet from the school and the draft kept on the phone before it mounts
 * the form. From then on `besideSheet` brings the two together: choices and new photos live in the
 * draft, photos already handed in come from the sheet. Submitting checks the answers, marks the
 * draft as sent and runs the steps through it, so that the sending can outlive the form.
 */
import { useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useDeleteQbrPhotosMutation, useQuestionRegroupToJobCheck, type ChildsWork } from '@/api/works/submitWork';
import { asSent, besideSheet, emptyDraft, type Draft, type Page } from '@/domain/student/handInDraft';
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
import { useSteps } from '@/nav/useSteps';
import { useFact } from '@/platform/fact';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { FootButton } from '@/ui/buttons/FootButton';
import { Card, cardStyles } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { useKeptDraft, type KeptDraft } from './draft';
import { handIn } from './handIn';
import { ItemRow } from './ItemRow';
import { PhotoTiles } from './PhotoTiles';

/** Hands a work in without a pen: its choices by a tap, the rest as photos. */
export default function SubmitWork() {
  // Without the parameter the work can still be handed in; false makes the form one for reading
  // only.
  const { title, qbId, periodId, submitEnable = true } = useParams('SubmitWork');
  useNavHeader(title);
  const work = { questionRegroupId: qbId, periodId: periodId || undefined };
  const query = useQuestionRegroupToJobCheck(work);
  const draft = useKeptDraft(work);
  return (
    <View style={styles.screen}>
      {query.data && draft ? (
        <Form work={work} sheet={query.data} draft={draft} submitEnable={submitEnable} />
      ) : (
        <ListState query={query} empty={null} />
      )}
    </View>
  );
}

interface FormProps {
  work: ChildsWork;
  sheet: AnswerSheet;
  draft: KeptDraft;
  submitEnable: boolean;
}

function Form({ work, sheet, draft, submitEnable }: FormProps) {
  // Subscribes to the draft, so that each `set`, also one made by a hand-in under way, draws the
  // form anew.
  const kept = useFact(draft);
  // Once the work is over, nothing of a draft can be handed in.
  const { choices, photos: unsent } = submitEnable ? besideSheet(kept, sheet) : emptyDraft;
  const { isBusy, run } = useSteps();
  // By the time that a picture comes, the form may have been read again.
  const newestSheet = useRef(sheet);
  // The one way in which choices and photos change. It starts from the draft and sheet of this
  // moment, not of the last render, so two changes in a row don't undo each other. It depends on
  // `draft` alone, which keeps `choose` stable for the memoized rows.
  const change = useCallback(
    (next: (now: Draft) => Partial<Draft>) => {
      const now = besideSheet(draft.get(), newestSheet.current);
      draft.set({ ...now, ...next(now) });
    },
    [draft],
  );
  const choose = useCallback(
    (id: string, answer: string) => change(({ choices }) => ({ choices: { ...choices, [id]: answer } })),
    [change],
  );
  const keepPhotos = (photos: Page[]) => change(() => ({ photos }));
  const sections = shownSections(sheet);
  // With a rule of 1 the photo card is left out altogether.
  const takesPhotos = photoRule(sheet) !== 1;
  const stored = sheet.qbrPhotoDomains ?? [];

  // A form that is opened while its work is still being handed in waits for that.
  useEffect(() => {
    // Running the promise that is already there makes this form busy until it ends, without
    // sending anything twice.
    const { sending } = draft;
    if (sending) void run(() => sending);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- what is sent later, this form sends
  }, [draft]);
  useEffect(() => {
    // Set before the draft is brought in line, so that later changes start from this sheet too.
    // The draft is left alone during a hand-in, because `set` deletes the files of photos that
    // drop out, and the upload may still need them.
    newestSheet.current = sheet;
    if (submitEnable && !draft.sending) draft.set(besideSheet(draft.get(), sheet));
  }, [submitEnable, draft, sheet]);

  // What is being sent goes on without the screen.
  useLeaveGuard(unsent.length > 0 && !isBusy, async () => {
    const isLeaving = await confirm({ title: '照片还未提交，确定要离开吗？' });
    // Emptying the list also deletes the photos' files. The choices stay in the draft.
    if (isLeaving) keepPhotos([]);
    return isLeaving;
  });

  // Where the rule is 0 the last photo that has been handed in can't be removed, not even with
  // unsent ones beside it. With two stored, either may go.
  const isNeeded = photoRule(sheet) === 0 && stored.length === 1;
  // Stored photos come first, then the unsent. Removing one of the first asks the school; removing
  // one of the others only changes the draft.
  const photos = [
    ...stored.map(({ id, photoUrl }) => ({
      uri: photoUrl,
      remove() {
        if (isNeeded) return Toast.error(lastPhoto);
        useDeleteQbrPhotosMutation.start([{ id }]);
      },
    })),
    ...unsent.map((photo) => ({
      uri: photo.path,
      // Compares the objects themselves, so just the tapped photo drops out.
      remove: () => keepPhotos(unsent.filter((other) => other !== photo)),
    })),
  ];

  // Counts stored and unsent photos together: two and one are checked as three. A refusal ends it
  // before the draft is touched.
  function submit() {
    const submission = submissionOf(sheet, choices, photos.length, submitEnable);
    if ('refusal' in submission) return Toast.error(submission.refusal);
    const { gradeId = '', subjectId = '', editionId = '' } = sheet.questionRegroupDomain ?? {};
    const answers = { ...work, gradeId, subjectId, editionId, qbtRedisDomains: submission.entries };
    // Must come before `send`, as `handIn` reads its photos from the draft when it starts.
    draft.set(asSent(besideSheet(draft.get(), sheet), sheet));
    // `run` keeps the form busy and supplies the origin for the requests. `draft.send` keeps the
    // promise, by which a form opened later finds this hand-in.
    void run((from) => draft.send(() => handIn(draft, answers, from)));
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
          <Text style={styles.hint}>这份作业不用在手机上作答{submitEnable && '，写完后点“提交”告诉老师即可'}。</Text>
        )}
        {takesPhotos && (
          <Card>
            <Text style={styles.hint}>按页拍照上传你的答案(不要两页合拍）</Text>
            <PhotoTiles
              purpose={draft.name}
              photos={photos}
              canChange={submitEnable}
              onAdd={(added) => change(({ photos }) => ({ photos: [...photos, ...added] }))}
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
