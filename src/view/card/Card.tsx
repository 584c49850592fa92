/*
 * Shows an answer card as one flat list of section titles and question rows, and lets it be edited
 * and published. The sections come from useCardSections, which also gives the two ways to change
 * them: edit works on the whole list, changeQuestion is handed to the question rows. The route
 * parameters pick the mode: a new card can gain and lose sections, a template only has its
 * questions adjusted, and a preview offers neither editing nor publishing. Publishing passes
 * through cardRefusal first and then hands the result of publishedSections to the publish
 * settings.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { shownScore, type CardSection } from '@/domain/cards/card';
import { cardRefusal, publishedSections } from '@/domain/cards/publishCheck';
import { MakeType } from '@/domain/papers/paperOptions';
import { totalScore, type CardQuestion } from '@/domain/works/sections';
import { navigate, removeRoute } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { openPaperPublishSetting } from '@/service/publishing/openPaperPublishSetting';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { AddButton } from '@/ui/buttons/AddButton';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { CardItemRow } from './CardItemRow';
import { CardItemTitle } from './CardItemTitle';
import { addTopic } from './sheets/AddTopic';
import { editTopicNumb } from './sheets/EditTopic';
import { editTopicScore } from './sheets/EditTopicScore';
import { useCardSections } from './useCardSections';

/** Titles and questions are rows of one list, of which only those in sight are drawn. */
interface Row {
  section: CardSection;
  /**
   * Index of the section in the card, by which empty and modify find it again; names would not do,
   * as two sections may share one.
   */
  place: number;
  /**
   * Missing in a title row, which is how draw tells the two kinds apart.
   */
  question?: CardQuestion;
}

/** Builds an answer card, fills in a template, or shows a stored card. */
export default function Card() {
  const { previewData, isPreview, isTemplate, isExtendTemplate } = useParams('Card');
  const { firstGrade, firstSubject } = useLoginUserGradeEditionSubject();
  const { sections, isEdited, query, isAwaited, edit, changeQuestion } = useCardSections(previewData, isTemplate);
  // A stored card opened by "使用模板" in CardListItem sets neither flag, so it counts as new here and
  // can take further sections.
  const isNew = !isPreview && !isTemplate;
  useNavHeader(isNew ? '自制题卡' : '配答题卡');
  useHeaderButton(isNew ? '我的题卡' : undefined, () => navigate('MyCard'));
  useViewDidAppear(() => removeRoute('PublishSuccess'));
  // An unpublished card is kept nowhere.
  useLeaveGuard(isEdited && sections.length > 0, () => confirm({ title: '题卡还未发布，确定要离开吗？' }));

  // Drops the whole section, its title included, once the user agrees.
  async function empty({ place }: Row) {
    if (await confirm({ title: '确定要清空所有题目吗？' })) edit((all) => all.filter((_, at) => at !== place));
  }

  function modify({ section: { name, questionBankTopicDomains }, place }: Row) {
    // Merges into the list that edit hands in, not into the sections of this render, because the
    // sheets answer later.
    const change = (changes: Partial<CardSection>) =>
      edit((all) => all.map((section, at) => (at === place ? { ...section, ...changes } : section)));
    // '一、单选题' gives '一' as the numeral and '单选题' as the name, the two parts the sheet edits
    // separately.
    const [defaultTitle, defaultValue] = name.split('、');
    if (isTemplate)
      editTopicScore({ questionBankTopicDomains, submit: (list) => change({ questionBankTopicDomains: list }) });
    else
      editTopicNumb({
        defaultTitle,
        defaultValue,
        isTitle: true,
        maxLength: 6,
        // The sheet gives the text first, while the stored name begins with the numeral.
        submit: (text, numeral) => change({ name: `${numeral}、${text}` }),
      });
  }

  function publish() {
    // Missing grade or subject is reported before the card itself is looked at; an empty refusal
    // lets the publishing go on.
    const refusal = firstGrade && firstSubject ? cardRefusal(sections, isTemplate) : '您还没有设置年级学科信息';
    if (refusal) return Toast.error(refusal);
    const qbrTitleDomains = publishedSections(sections, isTemplate);
    // The total is counted from the sections that are sent, so both agree. Of isExtendTemplate
    // only a 0 stays 0; a missing value becomes 1.
    openPaperPublishSetting({
      makeType: MakeType.card,
      totalScore: totalScore(qbrTitleDomains),
      qbrTitleDomains,
      tempCardSuperId: isTemplate ? previewData?.id : undefined,
      isExtendTemplate: isExtendTemplate === 0 ? 0 : 1,
    });
  }

  // Each title comes right before its questions: sections of 3 and 2 questions make 7 rows.
  const rows = sections.flatMap((section, place): Row[] => [
    { section, place },
    ...section.questionBankTopicDomains.map((question) => ({ section, place, question })),
  ]);
  // The last question is found by object identity, which holds because the rows carry the very
  // objects of their section. It gets the rounded lower corners.
  const draw = (row: Row) =>
    row.question ? (
      <CardItemRow
        isPreview={isPreview}
        isTemplate={isTemplate}
        item={row.question}
        isLast={row.question === row.section.questionBankTopicDomains.at(-1)}
        change={changeQuestion}
      />
    ) : (
      <CardItemTitle
        isPreview={isPreview}
        isTemplate={isTemplate}
        title={`${row.section.name} (${shownScore(row.section, isTemplate)}分)`}
        empty={() => void empty(row)}
        modify={() => modify(row)}
      />
    );
  const addSection = () => addTopic({ callBack: (section) => edit((all) => [...all, section]) });
  if (isAwaited) {
    return (
      <View style={styles.page}>
        <ListState query={query} />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <FlatList
        data={rows}
        renderItem={({ item }) => draw(item)}
        initialNumToRender={24}
        windowSize={5}
        contentContainerStyle={styles.content}
        ListFooterComponent={
          isNew ? <AddButton title="批量加题" onPress={addSection} containerStyle={styles.add} /> : undefined
        }
      />
      {!isPreview && (
        <View style={styles.footer}>
          <FootButton title="发布" onPress={publish} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  content: { ...column.list, paddingHorizontal: 12, paddingBottom: 30 },
  add: { height: 48, marginTop: 12, borderRadius: 10, backgroundColor: colors.white },
  footer: { backgroundColor: colors.white },
});
