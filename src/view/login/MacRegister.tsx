/*
 * Asks for a pen's pairing code, looks for a match among the pens scanned so far, and checks the
 * chosen one with the server before registration goes on. The state holds the plain mac, and the
 * button needs all of it as well as the agreement's tick.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { hasPairingCode, plainMac, strInsert } from '@/domain/pens/pen';
import { useSteps } from '@/nav/useSteps';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { Toast } from '@/popup/Toast';
import { useQueryIsSmartPenBindMutation } from '@/service/login/penCheck';
import { inputPairingCode } from '@/service/pen/InputPairingCode';
import { useAutoScan } from '@/service/pen/useAutoScan';
import { store, useSelector } from '@/store/store';
import { FormChoice } from '@/ui/inputs/FormChoice';
import { FormPage } from '@/ui/layout/FormPage';
import { FormRow } from '@/ui/rows/FormRow';
import { Agreement, useUntickedAgreement } from './Agreement';

const notFound =
  '温馨提示\n\n1、检测当前智能笔是否开机，电量充足\n2、确认MAC后4位是否输入正确\n3、确人手机蓝牙、位置定位是否开启';
const macLength = 12;

/**
 * Reads the store at the moment of the call, so a callback sees pens found since the last render,
 * and the screen doesn't render again for each new one.
 */
const foundPens = () => store.getState().smart_pen.pens;

/** Finds the pen with which somebody without an account registers. */
export default function MacRegister() {
  const [mac, setMac] = useState('');
  const isTicked = useSelector(({ login }) => login.clicked);
  useUntickedAgreement();
  useAutoScan(true);
  const { isBusy, run } = useSteps();

  const askForCode = () =>
    inputPairingCode({
      callBack(code) {
        // If several pens match the code, the last in the list is taken.
        const pen = foundPens().findLast((found) => hasPairingCode(found, code));
        if (pen) setMac(plainMac(pen.mac));
        else Toast.error(notFound, 5);
      },
    });
  useViewDidAppear(askForCode);

  function goOn() {
    // The list holds macs in the form strInsert gives, not in the plain one kept in state. The pen
    // must still be in the list when the button is pressed.
    const whole = strInsert(mac);
    if (foundPens().some((pen) => pen.mac === whole))
      void run(() => useQueryIsSmartPenBindMutation.send({ mac: whole }));
    else Toast.error('未搜索到智能笔，请开机后再次尝试');
  }

  return (
    <FormPage
      title="Mac码注册"
      content="新用户注册后将自动创建账号"
      submit={{ title: '下一步', enabled: isTicked && mac.length === macLength && !isBusy, onPress: goOn }}
    >
      <FormRow style={styles.row}>
        <FormChoice value={mac} placeholder="请输入智能笔后4位mac编码" onPress={askForCode} clear={() => setMac('')} />
      </FormRow>
      <Agreement />
    </FormPage>
  );
}

const styles = StyleSheet.create({ row: { marginBottom: 12 } });
