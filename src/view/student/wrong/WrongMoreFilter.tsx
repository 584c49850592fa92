/*
 * Offers the further conditions of the wrong-question book: sources by kind, knowledge points and
 * correct rate. The sections get the stu_wrong slice and its actions directly, so the submit
 * button has nothing to hand over and just goes back. Reset puts the slice back through the same
 * store that the question list reads.
 */
import { hashKey } from '@tanstack/react-query';
import { useOrganEditions } from '@/api/account/organs';
import { useQueryOwnCheckQuestionBanks } from '@/api/papers/wrongQuestions';
import { semesters, WorkItemType } from '@/config/constants';
import { UserType } from '@/domain/account/user';
import { kindNames } from '@/domain/works/work';
import { goBack } from '@/nav/navigation';
import { useLoginUserStudent } from '@/store/loginState';
import { Choice } from '@/store/slices/questionFilter';
import { initialState, resetFilterData, stuWrongSlice } from '@/store/slices/stuWrong';
import { dispatch, useSelector } from '@/store/store';
import { FilterPage } from '@/view/work/filter/FilterPage';
import { Chapters, CorrectItem, FilterItem, ListItem, type SourceKind } from '@/view/work/filter/sections';

/**
 * The shared filter sections know no particular slice; they get this pair of state and actions
 * spread into their props.
 */
const useSlice = () => ({ filter: useSelector(({ stu_wrong }) => stu_wrong), actions: stuWrongSlice.actions });

function Sources({ kind }: { kind: SourceKind }) {
  const slice = useSlice();
  const { subjectId, gradeId } = slice.filter;
  // Teaching is asked for with qrType 1 and no maker. The other kinds send their own value as
  // qrType and are limited to what a teacher made.
  const ofKind = kind === WorkItemType.teaching ? { qrType: 1 } : { qrType: kind, makeUserType: UserType.teacher };
  const query = useQueryOwnCheckQuestionBanks({ subjectId, gradeId, ...ofKind });
  return <ListItem {...slice} kind={kind} items={query.list} query={query} />;
}

function Knowledge() {
  const slice = useSlice();
  const { subjectId, gradeId, editionIds, termIndex } = slice.filter;
  const organId = useLoginUserStudent()?.organDomain?.id;
  // A grade or subject not yet chosen becomes an empty list, so no undefined gets in among the
  // ids. The chapters below use just the first chosen edition, which is undefined while none is
  // chosen.
  const editions = useOrganEditions(gradeId ? [gradeId] : [], subjectId ? [subjectId] : [], organId);
  return (
    <>
      <FilterItem {...slice} type={Choice.Edition} items={editions.list} query={editions} rowCount={4} />
      <Chapters
        {...slice}
        textbook={{ subjectId, editionId: editionIds[0], gradeId, semester: semesters[termIndex] }}
      />
    </>
  );
}

const Rate = () => <CorrectItem {...useSlice()} />;

const sources = [WorkItemType.teaching, WorkItemType.work, WorkItemType.exam] as const;
/**
 * Built once when the module loads. The elements never change, but the components in them read the
 * store themselves and so still follow it.
 */
const sections = [
  ...sources.map((kind) => ({ title: kindNames[kind], content: <Sources kind={kind} /> })),
  { title: '知识点', content: <Knowledge /> },
  { title: '正确率', content: <Rate /> },
];

/** Further conditions of the wrong-question book. Each holds at once. */
export default function WrongMoreFilter() {
  // initialState() makes a new object, so comparing references would always report a change; the
  // hashes compare contents. The whole slice counts, ticks included. As the selector gives a
  // boolean, the page redraws only when it flips.
  const isChanged = useSelector(({ stu_wrong }) => hashKey([stu_wrong]) !== hashKey([initialState()]));
  return (
    <FilterPage
      sections={sections}
      followsScroll
      reset={{ enabled: isChanged, onPress: () => dispatch(resetFilterData()) }}
      submit={{ title: '确定', onPress: goBack }}
    />
  );
}
