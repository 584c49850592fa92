/*
 * Shows four-way browsing of a teacher's works as tabs: the first tab goes through `AidList`, the
 * others through a plain `CardList` for their kind. Both hand the caller's `card` the same shape,
 * so one drawing function serves periods and works alike.
 */
import type { ReactElement } from 'react';
import { useWorkListData } from '@/api/works/workLists';
import { WorkItemType } from '@/config/constants';
import { kindNames, ownKinds } from '@/domain/works/work';
import { CardList, cardListStyles } from '@/ui/cards/CardList';
import { TabView } from '@/ui/layout/TabView';
import type { NamedCardWork } from '@/view/work/cards/cardWork';
import { AidList } from './AidList';

interface WorkTabsProps {
  /** Absent: all classes. */
  classId?: string;
  /** Draws a period or a work. */
  card: (work: NamedCardWork) => ReactElement;
  /** Where the device remembers the chosen aid. */
  storageKey?: string;
}

/**
 * `questionBankId` of the aid comes before the spread, so a period that carries the key itself
 * keeps its own value. `isQueryOwnAll` is 0 only without a class.
 */
const TeachingList = ({ classId, card, storageKey }: WorkTabsProps) => (
  <AidList
    filter={{ classId, isQueryOwnAll: classId ? undefined : 0 }}
    storageKey={storageKey}
    startsOver
    card={(item, { questionBankId, questionBankDomain: teachingData }) =>
      card({
        type: WorkItemType.teaching,
        item: { questionBankId, ...item },
        name: item.periodDomain?.name ?? '',
        classId,
        teachingData,
      })
    }
  />
);

const OwnWorks = ({ type, classId, card }: WorkTabsProps & { type: WorkItemType }) => (
  <CardList
    query={useWorkListData({ qrType: type, classId })}
    card={(item) => card({ type, item, name: item.name, classId })}
    emptyTitle={`暂无${kindNames[type]}数据`}
  />
);

/**
 * Titles and scenes share this order: index 0 must stay the teaching kind, and index 1 is
 * `ownKinds[0]`.
 */
const kinds = [WorkItemType.teaching, ...ownKinds];

/** A teacher's aids, homework, exams and handouts, to choose one from. */
export const WorkTabs = (props: WorkTabsProps) => (
  <TabView
    data={kinds.map((type) => kindNames[type])}
    renderScene={(index) => (index === 0 ? <TeachingList {...props} /> : <OwnWorks {...props} type={kinds[index]!} />)}
    tabbarContainerStyle={cardListStyles.tabs}
  />
);
