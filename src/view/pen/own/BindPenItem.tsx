/*
 * Shows one bound pen with its details and lets the user connect, disconnect, update or unbind it.
 * The store knows a single connected pen, and the card compares its mac with its own to decide
 * which rows and which button it has. Actions go to the pen service or the server, and the card
 * changes when the store does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useUnbindSmartPen2Mutation } from '@/api/pens/pens';
import { httpScheme } from '@/config/build';
import { PenStatus, type BoundPen, type PenUpdateInfo } from '@/domain/pens/pen';
import { navigate } from '@/nav/navigation';
import { disconnect, otaUpdate } from '@/pen/penService';
import { AppType } from '@/platform/appType';
import { PenName } from '@/platform/clientTexts';
import { inputStudentNumb } from '@/popup/choosers/InputStudentNumb';
import { Toast } from '@/popup/Toast';
import { connectOwnPen } from '@/service/pen/useAutoConnectPen';
import { useLogin } from '@/store/loginState';
import { changeAutoConnect } from '@/store/slices/smartPen';
import { dispatch, useSelector } from '@/store/store';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';

/** Until the user connects a pen again. */
function leavePens() {
  // Switched off before disconnecting, so that automatic connecting is already off when the
  // connection ends.
  dispatch(changeAutoConnect(false));
  disconnect();
}

function update({ url }: PenUpdateInfo) {
  // Any other address stops here, before the pen or the navigation is touched. Below, only a
  // leading `http:` is exchanged for the scheme of the build; `https:` doesn't match that pattern
  // and stays as it is.
  if (!/^https?:\/\//.test(url)) return Toast.error('固件下载地址无效');
  // The pen runs whatever is loaded from there.
  otaUpdate(url.replace(/^http:/, httpScheme));
  navigate('PenUpdate');
}

const unbind = (mac: string) =>
  inputStudentNumb({
    title: '请输入手机号后四位',
    count: 4,
    // The pen is let go before the request is sent, without waiting for its answer.
    submit(mobile) {
      leavePens();
      useUnbindSmartPen2Mutation.start({ mac, mobile });
    },
  });

/**
 * The label is the React key of the row, so it must be unique within a card. A missing value is
 * shown as an empty text.
 */
interface Row {
  label: string;
  value?: string;
  link?: { title: string; onPress: () => void };
}

/** One of the user's pens as a card. */
export function BindPenItem({ pen, onConnect }: { pen: BoundPen; onConnect: () => void }) {
  const { mac, name } = pen;
  const { user, student } = useLogin();
  // Until a battery level is known, a connected pen shows 0%.
  const { connectedPen, connectPenStatus, battery = 0, updateInfo } = useSelector(({ smart_pen }) => smart_pen);
  const isConnected = connectedPen?.mac === mac;
  // The firmware details in the store belong to the connected pen, so other cards must not show
  // them.
  const firmware = isConnected ? updateInfo : undefined;

  const rows: Row[] = [
    { label: '型号', value: name },
    { label: 'mac地址', value: mac },
    { label: '连接', value: isConnected ? '已连接' : '未连接' },
  ];
  if (isConnected) rows.push({ label: '电量', value: `${battery}%` });
  if (firmware) rows.push({ label: '当前版本', value: firmware.version });
  // Compares for difference and not for order: any other version is offered, even one with a lower
  // number.
  if (firmware && firmware.newVersion !== firmware.version)
    rows.push({
      label: '最新版本',
      value: firmware.newVersion,
      link: { title: '更新', onPress: () => update(firmware) },
    });
  // The owner is the student in one app and the teacher in the other; without a name the value
  // stays empty.
  rows.push({
    label: AppType({ xq: '绑定学生', xqteacher: '绑定老师' }),
    value: AppType({ xq: student?.name, xqteacher: user?.name }),
    link: { title: '解绑', onPress: () => unbind(mac) },
  });

  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.title}>{PenName}</Text>
        {isConnected ? (
          <SmallButton look="danger" title="断开连接" onPress={leavePens} />
        ) : (
          <SmallButton
            title="连接设备"
            loading={connectPenStatus === PenStatus.Connecting}
            onPress={() => {
              // Comes before the attempt, because it lets `PenList` give its advice again should
              // this one fail.
              onConnect();
              // Not awaited: the button's spinner follows `connectPenStatus` in the store.
              void connectOwnPen(pen);
            }}
            containStyle={styles.button}
          />
        )}
      </View>
      {rows.map(({ label, value = '', link }) => (
        <View key={label} style={styles.row}>
          <Text style={styles.label}>{label}:</Text>
          <Text style={styles.value}>{value}</Text>
          {link && <TextButton {...link} style={styles.link} />}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 16, paddingBottom: 8, borderRadius: 12, backgroundColor: colors.white },
  head: { marginBottom: 8, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 18, fontWeight: 'bold', color: colors.text },
  button: { minWidth: 74 },
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center' },
  label: { width: 84, fontSize: 14, color: colors.hint },
  value: { flex: 1, fontSize: 14, color: colors.text },
  link: { paddingLeft: 24 },
});
