/*
 * Lists the user's bound pens as cards, or the state of the query while there are none, with a
 * button for adding another. It scans while it is open and watches the connection status in the
 * store. Each card gets a function that it calls before connecting, which ties a press on a card
 * to the advice given here.
 */
import { useEffect, useRef } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useBindPenRows, useHasPenUsing } from '@/api/pens/pens';
import { PenStatus } from '@/domain/pens/pen';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { checkPermission } from '@/pen/penService';
import { PenName } from '@/platform/clientTexts';
import { Toast } from '@/popup/Toast';
import { useAutoScan } from '@/service/pen/useAutoScan';
import { useSelector } from '@/store/store';
import { FootButton } from '@/ui/buttons/FootButton';
import { cardListStyles } from '@/ui/cards/CardList';
import { colors } from '@/ui/colors';
import { launch_screen } from '@/ui/images';
import { ListState } from '@/ui/lists/ListState';
import { BindPenItem } from './BindPenItem';

/**
 * One string with line breaks, since it is shown as a single toast.
 */
const advice = [
  '温馨提示：',
  '1、确认智能笔是否开机，指示灯呈现白色/绿色',
  '2、蓝牙匹配失败，请退出首页重新进入链接页面',
].join('\n');

/**
 * Says once what to do when a pen can't be connected, however often the app tries by itself, and not for a failure from
 * before the screen was opened. The result has it said once more.
 */
function useFailureAdvice() {
  const status = useSelector(({ smart_pen }) => smart_pen.connectPenStatus);
  // Starts with the status found on opening, so the first run of the effect returns early and an
  // old failure stays silent.
  const known = useRef(status);
  const isSaid = useRef(false);
  useEffect(() => {
    if (status === known.current) return;
    // Noted before deciding whether to speak, so changes that aren't told are followed as well.
    known.current = status;
    // From connecting to `Failed` the advice appears; a later `TimedOut` is silent until the flag
    // is reset.
    if (isSaid.current || (status !== PenStatus.Failed && status !== PenStatus.TimedOut)) return;
    isSaid.current = true;
    Toast.error(advice, 5);
  }, [status]);
  // Resetting a ref draws nothing anew; it only takes effect at the next change of status.
  return () => void (isSaid.current = false);
}

/** The user's own pens. */
export default function PenList() {
  const query = useBindPenRows();
  const pens = query.list;
  useHasPenUsing();
  useAutoScan();
  const adviseAgain = useFailureAdvice();
  useNavHeader(PenName);
  useHeaderButton('说明', () => navigate('PenExplain'));
  return (
    <View style={styles.page}>
      {pens.length > 0 ? (
        <ScrollView contentContainerStyle={[cardListStyles.content, styles.pens]}>
          {pens.map((pen) => (
            <BindPenItem key={pen.mac} pen={pen} onConnect={adviseAgain} />
          ))}
        </ScrollView>
      ) : (
        <View style={styles.empty}>
          <ListState
            query={query}
            empty={<Image source={launch_screen()} resizeMode="contain" style={styles.picture} />}
          />
        </View>
      )}
      <FootButton title="新增" onPress={() => void checkPermission(() => navigate('AddPen'))} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  pens: { gap: 12 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 320, maxWidth: '80%', height: 332 },
});
