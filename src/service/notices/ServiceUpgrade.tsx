/*
 * Shows the announced maintenance with its text and period on a notice card. A ticker started on
 * mount compares the clock with endTime and hides the card once that has passed. Whether the card
 * has a close button depends on the notice's data, the build and a count of quick taps.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { settings } from '@/config/build';
import { sentencesOnLines, type ServiceUpgradeInfo } from '@/domain/shell/upgrade';
import { formatDate } from '@/domain/time/time';
import { defineAlert, type PopupProps } from '@/popup/define';
import { isDev } from '@/store/serverType';
import { colors } from '@/ui/colors';
import { update_images } from '@/ui/images';
import { NoticeCard } from './NoticeCard';

export const serviceUpgradeComponentName = 'ServiceUpgrade';

const pattern = 'MM月dd日 HH:mm';
const longestPause = 1000;

/** A maintenance notice; it goes by itself when the maintenance ends. */
function ServiceUpgrade({ data, hide }: { data: ServiceUpgradeInfo } & PopupProps) {
  const { title, info, allowClose, beginTime, endTime } = data;
  // A ref, since counting alone needs no new render; only the unlocking does.
  const taps = useRef({ count: 0, last: 0 });
  const [isUnlocked, setUnlocked] = useState(false);

  useEffect(() => {
    const ticker = setInterval(() => {
      if (Date.now() > endTime) hide();
    }, 1000);
    return () => clearInterval(ticker);
  }, [endTime, hide]);

  /** Quick taps on the period let support staff past a notice that can't be closed. */
  function tap() {
    const now = Date.now();
    // A pause of up to 1000 ms continues the row. Taps at 0, 900 and 1800 ms count 1, 2, 3; the
    // next at 2900 ms comes 1100 ms later and starts again at 1.
    const count = now - taps.current.last > longestPause ? 1 : taps.current.count + 1;
    taps.current = { count, last: now };
    if (count >= settings.maintenanceUnlockTaps) setUnlocked(true);
  }

  // Only an allowClose of exactly 1 locks the card; a development build ignores even that.
  const canClose = allowClose !== 1 || isDev || isUnlocked;
  return (
    <NoticeCard picture={update_images[2]} height={290} title={title} close={canClose ? hide : undefined}>
      <ScrollView style={styles.text}>
        <Text style={styles.info}>{sentencesOnLines(info)}</Text>
      </ScrollView>
      <Text style={styles.period} onPress={tap} suppressHighlighting>
        {formatDate(beginTime, pattern)} — {formatDate(endTime, pattern)}
      </Text>
    </NoticeCard>
  );
}

export const showServiceUpgrade = defineAlert(serviceUpgradeComponentName, ServiceUpgrade);

const styles = StyleSheet.create({
  text: { flex: 1 },
  info: { fontSize: 14, lineHeight: 24, color: colors.secondary },
  period: { marginTop: 8, fontSize: 13, color: colors.text, textAlign: 'center' },
});
