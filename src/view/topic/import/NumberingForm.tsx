/*
 * Has the user tick how headings and questions are numbered, then uploads a chosen document and
 * passes on the questions recognised in it. A press on the button opens the file chooser, and
 * `recognise` then runs its steps in order: get the receiving work, upload, check the number of
 * questions, go on. Ticks are remembered per route in a map outside the component, whereas typed
 * prefixes go with the page.
 */
import { useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uploadService } from '@/api/core/uploadService';
import {
  customStyle,
  importRefusal,
  numberingOf,
  styleGroups,
  usualStyles,
  type ChosenStyles,
  type Numbering,
  type StyleGroup,
} from '@/domain/editing/numberingStyles';
import { toggled } from '@/domain/toggled';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import type { Origin } from '@/nav/origin';
import { useSteps } from '@/nav/useSteps';
import type { FilePart } from '@/platform/net/multipart';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { Toast } from '@/popup/Toast';
import { chooseDocument } from '@/service/files/chooseDocument';
import { colors } from '@/ui/colors';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { FormPage } from '@/ui/layout/FormPage';
import { Brought } from '@/ui/layout/FormScroll';
import { CheckRow } from '@/ui/rows/CheckRow';
import type { ReceivingWork } from '../useLessonWork';

interface NumberingFormProps {
  /** Word files are offered too. */
  isWord?: boolean;
  /** The work that the questions are for. */
  receiver: () => Promise<ReceivingWork | undefined>;
  /**
   * Called only when the import wasn't refused and the page is still on top; `run` waits for what
   * it returns.
   */
  goOn: (imported: ReceivingWork & Numbering & { pickerResult: QuestionBankTopicDomain[] }, from: Origin) => unknown;
}

const pdf = { endings: ['pdf'], reg: /\.pdf$/ };
/**
 * Anchored at the end: `a.doc` and `a.docx` match, `a.docx.zip` doesn't. The endings and the
 * pattern state the same rule twice, so change them together.
 */
const pdfOrWord = { endings: ['pdf', 'doc', 'docx'], reg: /\.(pdf|docx?)$/ };

/** By route, for as long as the app runs. */
const lastChosen = new Map<string, ChosenStyles>();

/** Asks how a document is numbered, then has its questions recognised. */
export function NumberingForm({ isWord, receiver, goOn }: NumberingFormProps) {
  const route = useRoute().name;
  // The first visit to a route starts from the usual styles, later ones from the last ticks made
  // there.
  const [chosen, setChosen] = useState(lastChosen.get(route) ?? usualStyles);
  // Unticking the custom style hides its field but keeps the text, which is there again after
  // another tick.
  const [prefixes, setPrefixes] = useState({ headings: '', questions: '' });
  const { isBusy, run } = useSteps();
  /** Still empty after a document that couldn't be read: the next one gets it. */
  const receiving = useRef<ReceivingWork>(undefined);

  // Builds a new object, since the current one may be the shared `usualStyles`. The map is written
  // at each tick and not on submitting, so ticks outlive a page that is left early.
  function toggle(group: StyleGroup, code: string) {
    const next = { ...chosen, [group]: toggled(chosen[group], code) };
    lastChosen.set(route, next);
    setChosen(next);
  }

  async function recognise(file: FilePart, from: Origin) {
    // `??=` asks the receiver only while there is no work yet. After a failed or refused upload
    // the next document goes to the same work, where asking again could create a second one.
    const work = (receiving.current ??= await receiver());
    if (!work) return;
    // Worked out once, so that the upload and `goOn` get the same numbering.
    const numbering = numberingOf(chosen, prefixes);
    const fields = { questionBankId: work.qbId, page: 1, importType: 1, isToDb: 1, isNeedDiscernQuestion: 1 };
    const reply = await uploadService.uploadFiles(file, { ...fields, ...numbering });
    // Without a reply there is nothing to go on with; the form stays as it is for another try.
    if (!reply) return;
    // A reply that lacks the list counts as 0 questions, and `importRefusal` judges that like any
    // other number.
    const { questionBankTopicDomains: pickerResult = [] } = reply;
    const refusal = importRefusal(pickerResult.length);
    // A refusal is told even if the user has moved on, but going on needs the page on top, or a
    // slow upload would pull them away from wherever they are by then.
    if (refusal) Toast.error(refusal);
    else if (from.isOnTop()) await goOn({ ...work, ...numbering, pickerResult }, from);
  }
  // `run` starts only when a file has been chosen, so the form isn't busy while the chooser is
  // open.
  const onPress = () =>
    void chooseDocument(isWord ? pdfOrWord : pdf, (file) => void run((from) => recognise(file, from)));

  // The button is disabled while a document is being worked on, which keeps two uploads from
  // running into the same work.
  return (
    <FormPage submit={{ title: '下一步', enabled: !isBusy, onPress }}>
      <Text style={styles.hint}>标注PDF中的题号样式</Text>
      {(['headings', 'questions'] as const).map((group) => (
        <View key={group} role="group" aria-label={styleGroups[group].title}>
          <PopTitleItem title={styleGroups[group].title} containerStyle={styles.title} />
          <View style={styles.options}>
            {styleGroups[group].options.map(({ name, qbtypeId }) => (
              <CheckRow
                key={qbtypeId}
                name={name}
                checked={chosen[group].includes(qbtypeId)}
                onPress={() => toggle(group, qbtypeId)}
                style={styles.option}
              />
            ))}
          </View>
          <Brought by={chosen[group].includes(customStyle)}>
            {chosen[group].includes(customStyle) && (
              <StyledTextInput
                value={prefixes[group]}
                onChangeText={(text) => setPrefixes({ ...prefixes, [group]: text })}
                placeholder={styleGroups[group].placeholder}
                style={styles.field}
              />
            )}
          </Brought>
        </View>
      ))}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  hint: { fontSize: 14, color: colors.hint },
  title: { alignItems: 'flex-start' },
  options: { flexDirection: 'row', flexWrap: 'wrap' },
  option: { width: '33.3%' },
  field: {
    height: 42,
    paddingHorizontal: 10,
    fontSize: 14,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.disabled,
    borderBottomColor: colors.disabled,
  },
});
