/*
 * Lets an appraiser fill in scores, a level and comments, and sends them together.
 * `useAppraisalItems` owns the table; `ofKind` splits it for display, and each part hands its
 * edited items back through the same `change`, so the items stay the one source for what is shown
 * and saved. Scores are mostly edited in a second sheet that returns its whole list when
 * confirmed. Saving reduces the items to entries, waits for the mutation, and only then closes the
 * sheet and tells the opener.
 */
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { addAndUpdateUserScoreMutation } from '@/api/research/appraisals';
import { useTeachingManagementPower } from '@/api/research/kbSets';
import { entriesOf, isTypedLevel, ItemKind, ofKind, totalOf, type EditedItem } from '@/domain/research/appraisal';
import { ResearchRole } from '@/domain/research/management';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { arrow_right } from '@/ui/images';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { ListState } from '@/ui/lists/ListState';
import { EditorText } from './EditorText';
import { ScrollLevelNumber, ScrollScoreNumber } from './itemPickers';
import { scoreStyles } from './ScoreField';
import { scoreInTable } from './ScoringTable';
import { scoreOneByOne } from './ScoringTableByOne';
import { Section } from './Section';
import { useAppraisalItems, type AppraisalSubject } from './useAppraisalItems';

type Change = (...changed: EditedItem[]) => void;

/**
 * Shows the total and opens a sheet for the details, except for a manager with exactly one score
 * item, who picks its score right here.
 */
function Scores({ data, isManager, change }: { data: EditedItem[]; isManager: boolean; change: Change }) {
  const title = isManager ? '评价等级' : '评价细则';
  const total = totalOf(data);
  if (isManager && data.length === 1)
    return (
      <Section title={title}>
        <ScrollScoreNumber data={data[0]!} onChange={change} />
      </Section>
    );
  // Both sheets work on their own copy of `data`, so nothing reaches `change` before they submit.
  // The refusal of an empty list matters to the sheet that goes item by item, as it reads the
  // first item at once.
  function open() {
    if (data.length === 0) return Toast.error('先去维护评价项目哦');
    (isManager ? scoreInTable : scoreOneByOne)({ data, submit: (items) => change(...items) });
  }
  const end = (
    <View style={styles.total}>
      {total !== undefined && <Text style={scoreStyles.score}>{total}分</Text>}
      <Image source={arrow_right} resizeMode="contain" style={styles.arrow} />
    </View>
  );
  return (
    <TouchableWithoutFeedback onPress={open}>
      <View>
        <Section title={title} end={end} />
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * The chips and the text field write the same `content`, so typing the name of an option also
 * marks its chip, and choosing a chip replaces what was typed.
 */
const Level = ({ item, change }: { item: EditedItem; change: Change }) => (
  <Section title={item.name}>
    <ScrollLevelNumber data={item} onChange={change} />
    {isTypedLevel(item) && (
      <StyledTextInput
        value={item.content}
        onChangeText={(content) => change({ ...item, content })}
        placeholder="您可以直接手动输入分数"
        keyboardType="decimal-pad"
        style={scoreStyles.field}
      />
    )}
  </Section>
);

/**
 * Only the district role is told about the district; any other answer, also none, names the
 * school.
 */
function NoRules() {
  const keeper = useTeachingManagementPower() === ResearchRole.district ? '区域' : '学校';
  return <EmptyComponent title={`当前${keeper}还未维护评分规则！`} />;
}

interface AppraiseTeacherProps extends AppraisalSubject, PopupProps {
  /** After a successful save. */
  onComlete?: () => void;
}

/** One appraiser fills in the table of one record. */
export default function AppraiseTeacher({ onComlete, hide, ...subject }: AppraiseTeacherProps) {
  const { items, isChanged, change, pickup, question, query } = useAppraisalItems(subject);
  // Having an `appraiserId` is what makes a manager. The same test in `useAppraisalItems` picks
  // the query, so the two have to agree.
  const isManager = !!subject.appraiserId;
  const scores = ofKind(items ?? [], ItemKind.score);
  // Only the first level item is used. For a manager a level takes precedence: with a level and
  // three scores, the scores aren't shown.
  const [level] = ofKind(items ?? [], ItemKind.level);
  // Also true for a manager while `items` is still undefined, so there is no confirm button until
  // the table has arrived. A listener gets one that is disabled meanwhile.
  const lacksRules = isManager && scores.length === 0 && !level;

  async function save() {
    const userScoreItemDomains = entriesOf(items ?? []);
    // With nothing to send the sheet just closes, and `onComlete` isn't called, since nothing was
    // saved.
    if (userScoreItemDomains.length === 0) return hide();
    const appraisal = { ...question, organId: subject.item.organId, userScoreItemDomains };
    // If this rejects, the lines below don't run: the sheet stays open with its entries, and the
    // opener isn't told of a save.
    await addAndUpdateUserScoreMutation.send(appraisal);
    hide();
    onComlete?.();
  }
  const confirm = lacksRules ? undefined : { title: '完成', enabled: !!items, onPress: save };
  return (
    <SheetFrame title="评价老师" hide={hide} confirm={confirm} isUnsaved={isChanged} style={styles.panel}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={column.form}>
        {items ? (
          <>
            {lacksRules && <NoRules />}
            {(!isManager || (scores.length > 0 && !level)) && (
              <Scores data={scores} isManager={isManager} change={change} />
            )}
            {level && <Level item={level} change={change} />}
            <EditorText tableData={ofKind(items, ItemKind.comment)} update={change} pickup={pickup} />
          </>
        ) : (
          <ListState query={query} />
        )}
      </ScrollView>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  panel: { height: 612 },
  total: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 14, height: 14 },
});
