/*
 * Shows the works linked to one record and lets an editor link more. The route's `funItem` picks
 * homework or handout, and that choice sets the query, the wording and the sheet that
 * `relateWorks` opens. The links are read first; once a fresh answer shows that there are none,
 * the sheet opens by itself, one time. With links present, a button under the list opens the same
 * sheet.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useOcSfDetails } from '@/api/research/links';
import { isEditable } from '@/domain/research/links';
import { LinkKind, type OcSf } from '@/domain/research/openCourse';
import { ChipKind } from '@/domain/research/tags';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { useLoginUserInfo } from '@/store/loginState';
import { AddButton } from '@/ui/buttons/AddButton';
import { ItemRow } from '../lists/ItemRow';
import { LinkFrame } from './LinkFrame';
import { previewLinkedWork } from './previewLinkedWork';
import { relateWorks } from './RelatedWork';

const homework = { qrType: LinkKind.homework, subTitle: '作业' };
const handout = { qrType: LinkKind.handout, subTitle: '讲义' };

const card = ({ questionRegroupDomain: work }: OcSf) => (
  <ItemRow name={work!.name} onPress={() => previewLinkedWork(work!)} />
);

/** The homework or the handouts that go with a record. */
export default function WorkRelatedList() {
  const { item, funItem, ...view } = useParams('WorkRelatedList');
  useNavHeader(item.name);
  const kind = funItem.value === ChipKind.homework ? homework : handout;
  const canEdit = isEditable(item, view, useLoginUserInfo()?.id);
  const links = useOcSfDetails(item.id, kind.qrType);
  // Details without a work are dropped here, which is what lets `card` assert that the work
  // exists.
  const list = links.list.filter((link) => link.questionRegroupDomain);

  // Over a saved reply the sheet would miss existing links, and add them again.
  const mayLink = canEdit && links.isFetchedAfterMount && links.isSuccess;
  const open = () => relateWorks({ item, ...kind });
  // Stays false until a fresh answer is in, so a list that is still loading does not count as
  // empty.
  const hasNone = mayLink && list.length === 0;
  const isOnTop = useIsFocused();
  // Survives rerenders, so coming back to this screen after closing the sheet does not open it
  // again.
  const hasOffered = useRef(false);
  // Lets the effect call the latest `open` without depending on it, as `open` is a new function at
  // each render.
  const offer = useEffectEvent(open);
  useEffect(() => {
    if (!hasNone || !isOnTop || hasOffered.current) return;
    hasOffered.current = true;
    offer();
  }, [hasNone, isOnTop]);

  const more = mayLink && !hasNone ? <AddButton title={`关联${kind.subTitle}`} onPress={open} /> : undefined;
  return (
    <LinkFrame
      query={{ ...links, list }}
      card={card}
      word={kind.subTitle}
      verb="关联"
      canEdit={canEdit}
      add={hasNone ? open : undefined}
      footer={more}
    />
  );
}
