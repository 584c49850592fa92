import { useEffect, useRef, useState, type ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { useQueryOwnUserQbsV2, useWorkUserPeriodQbs, type AidFilter } from '@/api/works/workLists';
import type { TeachingAid, Work } from '@/domain/works/work';
import { storage } from '@/platform/storage/storage';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { CardList } from '@/ui/cards/CardList';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { more_menu } from '@/ui/images';
import { openTeachingList } from './PopTeachingList';

interface AidListProps {
  /** Of the aids; its class and `isPenWrite` hold for their periods too. */
  filter: AidFilter;
  card: (period: Work, aid: TeachingAid) => ReactElement;
  /** Where the device remembers the chosen aid. */
  storageKey?: string;
  /** No button for the sheet with all aids. */
  hidePicker?: boolean;
  /** Another class or subject begins with its first aid. */
  startsOver?: boolean;
}

/** The chosen aid wherever it stands; in a list that lacks it, the one in its place. */
function useChosenAid(aids: TeachingAid[], storageKey?: string, round?: string) {
  const [id, setId] = useState(() => storageKey && storage.getString(storageKey));
  const [index, setIndex] = useState(0);
  const found = aids.findLastIndex(({ questionBankId }) => String(questionBankId) === id);
  if (found >= 0 && found !== index) setIndex(found);
  function choose(place: number) {
    const chosen = String(aids[place]?.questionBankId);
    setId(chosen);
    if (storageKey) storage.set(storageKey, chosen);
  }
  const begun = useRef(round);
  useEffect(() => {
    if (round === begun.current || aids.length === 0) return;
    begun.current = round;
    choose(0);
  });
  return { index, choose };
}

/** A strip of teaching aids, and below it the periods of the chosen one. */
export function AidList({ filter, card, storageKey, startsOver, hidePicker }: AidListProps) {
  const aidsRead = useQueryOwnUserQbsV2(filter);
  const aids = aidsRead.data ?? [];
  const { index, choose } = useChosenAid(aids, storageKey, startsOver ? `${filter.classId} ${filter.subjectId}` : '');
  // A class's list may end before that place.
  const aid = aids[index] ?? aids[0];
  const questionBankId = aid?.questionBankDomain?.id;
  const periods = useWorkUserPeriodQbs({ classId: filter.classId, isPenWrite: filter.isPenWrite, questionBankId });

  const query = {
    ...(questionBankId ? periods : aidsRead),
    list: (aid && periods.data?.[0]?.userPeriodDomains) ?? [],
    refetch: () => Promise.all([aidsRead.refetch(), questionBankId && periods.refetch()]),
  };
  return (
    <>
      {aids.length > 0 && (
        <ChipRow
          look="pill"
          items={aids}
          nameOf={({ questionBankDomain }) => questionBankDomain?.name}
          isSelected={(each) => each === aid}
          onPress={(_, place) => choose(place)}
          end={
            !hidePicker && (
              <ButtonImage
                source={more_menu}
                accessibilityLabel="教辅列表"
                style={styles.icon}
                containerStyle={styles.more}
                onPress={() => openTeachingList({ data: aids, index: aids.indexOf(aid!), onIndexChanged: choose })}
              />
            )
          }
          style={styles.strip}
        />
      )}
      <CardList key={questionBankId} query={query} card={(period) => card(period, aid!)} emptyTitle="暂无教辅数据" />
    </>
  );
}

const styles = StyleSheet.create({
  strip: { backgroundColor: colors.white },
  more: { width: 44, height: '100%' },
  icon: { width: 18, height: 18 },
});
