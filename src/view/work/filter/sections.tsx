/*
 * Sets up ChoiceList for the lists of a question filter, and adds the slider for the correct rate.
 * Chapters, sections and knowledge points form a chain: each level reads its items from the ids
 * chosen in the level above, and is mounted only once there are such ids. The choices live in the
 * store slice behind `filter` and `actions`, so the levels pass on the same props and share no
 * state of their own.
 */
import { useChapters, useKnowledges, useOneChapterKnowledges } from '@/api/works/textbooks';
import type { WorkItemType } from '@/config/constants';
import type { Named } from '@/domain/account/user';
import { isWholeTextbook, type Textbook } from '@/domain/works/chapters';
import { kindNames } from '@/domain/works/work';
import { Choice } from '@/store/slices/questionFilter';
import { dispatch } from '@/store/store';
import type { ReadState } from '@/ui/lists/ListState';
import { RowTitle } from '@/ui/rows/RowTitle';
import { CorrectRate } from '@/ui/sliders/CorrectRate';
import { ChoiceList } from './ChoiceList';
import type { FilterProps } from './filterProps';

/** The sections that the teacher's screening and the student's wrong-question book have alike. */

export type SourceKind = Exclude<WorkItemType, WorkItemType.handout>;
/**
 * Looked up by kind, so the order has to follow the numbers of WorkItemType.
 */
const sourceChoices = [Choice.QuestionBank, Choice.Work, Choice.Exam] as const;
/**
 * One shared array: a fresh [] on each render would be a new dependency for ChoiceList's effect
 * and run it every time.
 */
const none: Named[] = [];

type ListItemProps = FilterProps & { kind: SourceKind; items?: Named[]; query?: ReadState };

/** Teaching aids, homework or exams; while they are on their way, none of them stays chosen. */
export const ListItem = ({ kind, items = none, ...slice }: ListItemProps) => (
  <ChoiceList
    {...slice}
    title={kindNames[kind]}
    type={sourceChoices[kind]}
    items={items}
    emptyText={`暂无${kindNames[kind]}`}
  />
);

/**
 * The keys also set which types FilterItem accepts, so a new single choice begins with its title
 * here.
 */
const singleTitles = { [Choice.Grade]: '年级', [Choice.Subject]: '学科', [Choice.Edition]: '版本' };

/**
 * These lists keep a chosen id that their items lack, so a change of items doesn't clear the
 * choice.
 */
interface FilterItemProps extends FilterProps {
  type: keyof typeof singleTitles;
  items?: Named[];
  query?: ReadState;
  /**
   * Only changes the look: the option is drawn as chosen while the store holds no id, and nothing
   * is dispatched for it.
   */
  defaultId?: string;
  rowCount?: number;
}

/** One grade, subject or edition. */
export const FilterItem = ({ rowCount = 3, ...list }: FilterItemProps) => (
  <ChoiceList {...list} title={singleTitles[list.type]} rowCount={rowCount} foldedCount={4} keepsUnlisted />
);

/** The chapters of a textbook, the sections of the chosen ones, and the knowledge points of those. */
export function Chapters({ textbook, ...slice }: FilterProps & { textbook: Textbook & { semester?: number | null } }) {
  const isReady = isWholeTextbook(textbook);
  const firstLevel = { ...textbook, level: 1 };
  // Called even for an incomplete textbook, since hooks can't be skipped; `isReady` keeps its
  // result out of the list until then.
  const chapters = useChapters(firstLevel);
  // A missing result goes on as undefined, which ChoiceList takes as not there yet, so the chosen
  // chapters stay. An empty array does count as an answer and drops them.
  return (
    <>
      <ChoiceList
        {...slice}
        title="章"
        type={Choice.Chapter}
        items={(isReady && chapters.data) || undefined}
        query={chapters}
        rowCount={3}
        emptyText={isReady ? '暂无章节' : '请选择年级学科版本信息'}
      />
      {isReady && slice.filter.chapterIds.length > 0 && <SectionItem {...slice} />}
    </>
  );
}

/**
 * A component of its own, so that its read starts only when a chapter is chosen.
 */
function SectionItem(slice: FilterProps) {
  const sections = useOneChapterKnowledges(slice.filter.chapterIds);
  // If other chapters bring other sections, ChoiceList drops the chosen ids that are no longer
  // listed, and the knowledge points follow from those that remain.
  return (
    <>
      <ChoiceList
        {...slice}
        title="节"
        type={Choice.Section}
        items={sections.data ?? undefined}
        query={sections}
        emptyText="暂无节"
      />
      {!!sections.data?.length && slice.filter.sectionIds.length > 0 && <KnowledgeItem {...slice} />}
    </>
  );
}

function KnowledgeItem(slice: FilterProps) {
  // Reads the points for all chosen sections together, so they stand in one list.
  const points = useKnowledges(slice.filter.sectionIds);
  return (
    <ChoiceList
      {...slice}
      title="知识点"
      type={Choice.Knowledge}
      items={points.data ?? undefined}
      query={points}
      emptyText="暂无知识点"
    />
  );
}

/**
 * Both ends of the range go out in one action, so the store doesn't hold a new beginning with an
 * old end in between.
 */
export const CorrectItem = ({ filter, actions }: FilterProps) => (
  <>
    <RowTitle title="正确率" />
    <CorrectRate
      initBeginCorrectRate={filter.beginCorrectRate}
      initEndCorrectRate={filter.endCorrectRate}
      onChangeValue={(beginCorrectRate, endCorrectRate) =>
        dispatch(actions.changeCorrectRate({ beginCorrectRate, endCorrectRate }))
      }
    />
  </>
);
