/*
 * Draws one row of a question list in a form chosen by `isTitle`: 2 is content to read only, 0 a
 * heading that can be renamed, and anything else a question with number, stem, settings and
 * optional buttons. Edits aren't kept here: they leave through `change`, which adds the row's key
 * and calls `editSingle`, and come back as a new `row`. The component is memoised, so the actions
 * and `defaultTypes` should keep their identity between renders.
 */
import { memo } from 'react';
import { StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import type { Named } from '@/domain/account/user';
import { headingName, settled, stem, type EditedQuestion } from '@/domain/editing/editedQuestion';
import type { QuestionRow } from '@/domain/editing/questionRows';
import { HtmlText } from '@/platform/views/HtmlText';
import { confirm } from '@/popup/confirm';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { TopicView } from '@/ui/content/TopicView';
import { add_white, edit, topic_delete } from '@/ui/images';
import { useColumnWidth } from '@/ui/layout/column';
import { editTopic } from '@/view/card/sheets/EditTopic';
import { EditorBox } from './EditorBox';
import { QuestionSettings } from './QuestionSettings';

/** Each takes the row's key, so that one function serves all rows and none is drawn again for another's sake. */
interface RowActions {
  /**
   * Gets only the fields that changed, to be merged into the question. They can be empty: focusing
   * the answer editor sends `{}`.
   */
  editSingle: (key: number, fields: EditedQuestion) => void;
  addSingle: (key: number) => void;
  deleteSingle: (key: number) => void;
  /** The stem got the focus. */
  onFocus: (key: number) => void;
  /** Records a lesson on the question. */
  start: (key: number) => void;
}

export interface RowOptions {
  /**
   * Counts as true when left out. False makes the stem and a written answer read-only and shows
   * the type and a lettered answer as plain text; the number and the steppers still work.
   */
  canEdit?: boolean;
  /**
   * Puts a plus button under the question, which hands this row's key to `addSingle`.
   */
  showAdd?: boolean;
  /**
   * Matters for questions only, as the other two forms have no delete button.
   */
  hideDelete?: boolean;
  isShowMovie?: boolean;
}

interface NewEditorProps extends RowActions, RowOptions {
  row: QuestionRow;
  /**
   * The question types on offer. One array should serve all rows, because a fresh one at each
   * render would defeat the memo.
   */
  defaultTypes: Named[];
}

const iconButton = (source: ImageSourcePropType, label: string, onPress: () => void) => (
  <ButtonImage
    source={source}
    accessibilityLabel={label}
    resizeMode="contain"
    style={styles.icon}
    containerStyle={styles.button}
    onPress={onPress}
  />
);

/** One heading or question of a teacher's own list, edited in place. */
export const NewEditor = memo(function NewEditor({ row, defaultTypes, canEdit = true, ...props }: NewEditorProps) {
  // Takes off the row's padding of 16 on both sides. A formula loses 22 more, for its own padding
  // of 10 and the box's border of 1 on each side: a column of 400 leaves 368 for content and 346
  // for a formula.
  const width = useColumnWidth('list') - 32;
  const { key } = row;
  // Everything below reads this settled question and not `row.question`, so that the number, type
  // and content shown agree with each other.
  const item = settled(row.question, defaultTypes);
  const number = String(item.questionNumber ?? '');
  const change = (fields: EditedQuestion) => props.editSingle(key, fields);

  const renumber = () => editTopic({ defaultValue: number, submit: (questionNumber) => change({ questionNumber }) });
  // The dialog edits the numeral without its "、", and submitting puts one back: "三、" is offered as
  // "三", and an entered "四" is stored as "四、". The name goes into both content fields so that they
  // don't drift apart.
  const rename = () =>
    editTopic({
      isTitle: true,
      defaultValue: headingName(item),
      defaultTitle: number.replaceAll('、', ''),
      submit: (name, numeral) =>
        change({ questionNumber: `${numeral}、`, discernQuestionContent: name, topicContent: name }),
    });
  async function remove() {
    if (await confirm({ title: '确定要删除此题吗？' })) props.deleteSingle(key);
  }

  // `||` lets an empty `showQbtContent` fall back to `topicContent` as well, not only a missing
  // one.
  if (item.isTitle === 2) {
    const html = item.showQbtContent || item.topicContent;
    return (
      <View style={styles.row}>
        <TopicView html={html} maxWidth={width} zoomScale={item.zoomScalePhoneTopic ?? 25} />
      </View>
    );
  }
  // Number and name are joined without a space, because a number stored by `rename` already ends
  // in "、".
  if (item.isTitle === 0) {
    return (
      <View style={[styles.row, styles.header]}>
        <Text role="heading" style={[styles.number, styles.heading]}>
          {number + headingName(item)}
        </Text>
        {iconButton(edit, '修改名称', rename)}
      </View>
    );
  }
  // From here on the row is a question. Its stem editor takes the focus by itself when the row is
  // new, and typed text passes through `stem` to become the fields to change.
  const html = item.showQbtContent ?? '';
  return (
    <View role="group" aria-label={`题目${number}`} style={styles.row}>
      <View style={styles.header}>
        <Text style={styles.number}>{number}</Text>
        {iconButton(edit, '修改题号', renumber)}
        <View style={styles.gap} />
        {!props.hideDelete && iconButton(topic_delete, '删除此题', () => void remove())}
      </View>
      <EditorBox
        name="题干"
        row={key}
        borderColor={colors.primary}
        fixed={
          row.isFormula && (
            <View style={styles.formula}>
              <HtmlText html={html} width={width - 22} maxHeight={3000} />
            </View>
          )
        }
        initialHtml={html}
        placeholder="输入题干"
        readOnly={!canEdit}
        autoFocus={row.isNew}
        onFocus={() => props.onFocus(key)}
        onChange={(typed) => change(stem(typed))}
      />
      {props.isShowMovie && <TextButton title="录制微课" onPress={() => props.start(key)} style={styles.link} />}
      <QuestionSettings row={key} item={item} defaultTypes={defaultTypes} canEdit={canEdit} change={change} />
      {props.showAdd && (
        <ButtonImage
          source={add_white}
          accessibilityLabel="添加题目"
          resizeMode="contain"
          style={styles.plus}
          containerStyle={styles.add}
          onPress={() => props.addSingle(key)}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingTop: 4 },
  header: { flexDirection: 'row', alignItems: 'center' },
  number: { flexShrink: 1, fontSize: 16, color: colors.text },
  heading: { fontWeight: 'bold' },
  gap: { flex: 1 },
  button: { width: 40, height: 40 },
  icon: { width: 20, height: 20 },
  formula: { minHeight: 220, padding: 10 },
  link: { alignSelf: 'flex-end', marginTop: 4 },
  add: {
    alignSelf: 'center',
    width: 30,
    height: 30,
    marginTop: -10,
    marginBottom: 4,
    borderRadius: 15,
    backgroundColor: colors.primary,
  },
  plus: { width: 14, height: 14 },
});
