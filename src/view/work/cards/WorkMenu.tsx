/*
 * Builds the menu of a work card from one table of entries. WorkMenu derives the work's keys,
 * starts the reads that the entries lean on, and hands MenuEntries the table with the card, to
 * which it adds the laid files. Each entry's `run` gets that card back and opens a screen, starts
 * a request or calls a helper such as markWork. No `run` may use React state, since it can be
 * called after the menu has gone; requests therefore go through `.start`.
 */
import { useQueryMaskDetails } from '@/api/laying/laidFiles';
import { useQbTypeDetailsMutation } from '@/api/shell/lookups';
import { useShowPublishClassData } from '@/api/works/publishClasses';
import { WorkItemType } from '@/config/constants';
import { canAdapt, canEdit, canLay, canShare, workKeys } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { useWorkItemInfoMutation } from '@/view/laying_code/layWork';
import type { CardMenuProps } from './cardMenu';
import type { CardWork, MenuWork, WorkAction } from './cardWork';
import { markWork } from './markWork';
import { MenuEntries } from './MenuEntries';
import { pickQuestions } from './pickQuestions';
import { askToClearWork, shareWork } from './sharedEntries';

/**
 * The edit list needs the default question types as a parameter, so the lookup runs first and the
 * navigation waits in its callback.
 */
const adapt = ({ item, type, classId }: CardWork) =>
  useQbTypeDetailsMutation.start(
    { useTypes: item.subjectId ?? '' },
    {
      opens: (defaultTypes) =>
        navigate('WorkEditList', {
          subjectId: item.subjectId,
          qbId: item.id,
          title: item.name,
          type,
          classId,
          isCard: item.isCard === 0,
          canEdit: canEdit(item),
          defaultTypes,
        }),
    },
  );

/**
 * Teaching works get neither marking details nor laying, and WorkMenu doesn't enable the read of
 * laid files for them.
 */
const isOwnWork = ({ type }: CardWork) => type !== WorkItemType.teaching;

const entries: WorkAction<MenuWork>[] = [
  { name: '分享打印', isOffered: ({ item, type }) => canShare(item, type), run: shareWork },
  { name: '批改点评', run: markWork },
  {
    name: '批改详情',
    isOffered: isOwnWork,
    // The `item` sent here is the result of workKeys, not the work itself: WorkCount takes qbId,
    // isQbOrQbr and periodId from it.
    run: ({ item, type, classId }) => navigate('WorkCount', { name: item.name, classId, item: workKeys(item, type) }),
  },
  { name: '校本改编', isOffered: ({ item }) => canAdapt(item), run: adapt },
  { name: '清除笔迹', run: askToClearWork },
  {
    name: '自助铺码',
    // Both tests must hold: a teaching work gets no entry even where canLay would allow it.
    isOffered: (card) => isOwnWork(card) && canLay(card.item),
    run: ({ item, type }) => useWorkItemInfoMutation.start({ id: item.id, params: workKeys(item, type) }),
  },
  {
    name: '铺码下载',
    // With no laid files the length test is 0 > 0, so the entry stays away and MaskList is not
    // opened from here with an empty list.
    isOffered: ({ item, laidFiles }) => laidFiles.length > 0 && canLay(item),
    run: ({ laidFiles }) => navigate('MaskList', { data: laidFiles }),
  },
  { name: '选题重组', run: pickQuestions },
];

/** What a teacher can do with a work, beyond the buttons of its card. */
export default function WorkMenu({ hide, ...card }: CardMenuProps) {
  // markWork derives its keys from the same item and type, so both ask about the same work.
  const { qbId, isQbOrQbr, periodId } = workKeys(card.item, card.type);
  // Marking finds the classes ready.
  useShowPublishClassData(qbId, isQbOrQbr, periodId);
  // A hook has to run on every render, so the condition goes in as `enabled` instead of standing
  // around the call.
  const laidFiles = useQueryMaskDetails({ qbId, enabled: isOwnWork(card) });
  return <MenuEntries entries={entries} card={{ ...card, laidFiles }} hide={hide} />;
}
