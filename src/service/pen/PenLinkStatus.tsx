import { useEffect } from 'react';
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useHasPenUsing, useUpdateSmartPensInfoMutation } from '@/api/pens/pens';
import { navigate } from '@/nav/navigation';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { connected } from '@/ui/images/pen';
import { MoveView } from '@/ui/layout/MoveView';

/** The school learns which firmware the user's pen has, whenever one connects. */
function useReportFirmware() {
  const id = useSelector(({ smart_pen }) => smart_pen.connectedPen?.mac);
  const firmware = useSelector(({ smart_pen }) => smart_pen.updateInfo?.version);
  useEffect(() => {
    if (id && firmware) useUpdateSmartPensInfoMutation.start([{ id, firmware }]);
  }, [id, firmware]);
}

/** Says on the home page whether the user's pen is connected, and leads to the pens. */
export function PenLinkStatus() {
  useReportFirmware();
  const { height } = useWindowDimensions();
  const hasPen = useHasPenUsing(false);
  const isConnected = useSelector(({ smart_pen }) => !!smart_pen.connectedPen);
  if (!hasPen) return null;
  return (
    <MoveView initTop={360} minTop={150} maxTop={height - 100} onPress={() => navigate('PenList')}>
      <View style={[styles.badge, isConnected && styles.connected]}>
        <Image source={connected} style={styles.pen} />
        <Text style={styles.text}>{isConnected ? '已连接' : '已断开'}</Text>
      </View>
    </MoveView>
  );
}

// So narrow that it covers none of the functions where it starts; the text runs downwards.
const styles = StyleSheet.create({
  badge: {
    width: 27,
    paddingVertical: 6,
    borderRadius: 13,
    borderWidth: 1,
    borderColor: colors.white,
    alignItems: 'center',
    gap: 2,
    backgroundColor: colors.hint,
    boxShadow: '0 2px 6px rgba(0, 14, 24, 0.2)',
  },
  connected: { backgroundColor: colors.primary },
  pen: { width: 13, height: 13 },
  text: { width: 12, fontSize: 11, lineHeight: 12, color: colors.white, textAlign: 'center' },
});
