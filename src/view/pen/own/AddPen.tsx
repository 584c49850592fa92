import { useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useGetBoundSmart, useSmartPens } from '@/api/pens/pens';
import { hasPairingCode, PenStatus, type SmartPen } from '@/domain/pens/pen';
import { goBack } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { startScan } from '@/pen/penService';
import { PenName } from '@/platform/clientTexts';
import { inputPairingCode } from '@/service/pen/InputPairingCode';
import { store, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { AddPenHeader } from './AddPenHeader';
import { EmptyPen } from './EmptyPen';
import { PenListItem } from './PenListItem';

/** For the sheet to be gone, and for the user to see the pen that is about to be bound. */
const bindDelay = 1000;

/** Finds a new pen by the code that is printed on it and binds it to the user. */
export default function AddPen() {
  const { pens, connectedPen, connectPenStatus } = useSelector(({ smart_pen }) => smart_pen);
  const boundMacs = useSmartPens();
  const [isSearching, setSearching] = useState(false);
  // A new record at every entry: the same code typed twice is looked for twice.
  const [entry, setEntry] = useState<{ code: string; found: SmartPen[] }>();
  const hasBound = useRef(false);

  const listed = entry ? pens.filter((pen) => hasPairingCode(pen, entry.code) && !boundMacs.has(pen.mac)) : pens;
  const askForCode = () =>
    inputPairingCode({
      callBack: (code) => setEntry({ code, found: store.getState().smart_pen.pens }),
      hideCallBack: () => setSearching(true),
    });
  useNavHeader(PenName);
  useViewDidAppear(askForCode);

  function bind(pen: SmartPen) {
    hasBound.current = true;
    useGetBoundSmart.start(pen);
  }
  useEffect(() => {
    if (!entry) return;
    const timer = setTimeout(() => {
      setSearching(true);
      const [pen, another] = entry.found.filter((found) => hasPairingCode(found, entry.code));
      if (pen && !another) bind(pen);
    }, bindDelay);
    return () => clearTimeout(timer);
  }, [entry]);

  const connectedMac = connectedPen?.mac;
  useEffect(() => {
    if (connectedMac && hasBound.current) goBack();
  }, [connectedMac]);

  function search() {
    startScan();
    setSearching(true);
  }
  return (
    <FlatList
      style={styles.page}
      contentContainerStyle={styles.column}
      ListHeaderComponent={<AddPenHeader isSearching={isSearching} search={search} />}
      data={isSearching ? listed : []}
      keyExtractor={({ mac }) => mac}
      renderItem={({ item }) => (
        <PenListItem
          mac={item.mac}
          isConnected={item.mac === connectedMac}
          onPress={() => (entry ? bind(item) : askForCode())}
        />
      )}
      // A pen that has just been bound is on its way to being connected, and no longer to be found.
      ListEmptyComponent={
        isSearching && connectPenStatus !== PenStatus.Connecting ? <EmptyPen typeAgain={askForCode} /> : null
      }
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  column: { ...column.list, padding: 16 },
});
