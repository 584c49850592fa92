import { settings } from '@/config/build';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { SmartPenManager } from '@/platform/pen/smartPenManager';
import { shareManager } from '@/platform/share';
import { Toast } from '@/popup/Toast';

/** Log of what the pens' link does. */
export const penLogKey = 'smart_pen_log';

/** Switches the phone's Bluetooth off and on again. */
export async function resetBluetooth() {
  if (!(await PermissionHelper.checkBluetoothPermission())) return Toast.error('权限获取失败');
  Toast.loading('正在重置');
  const isReset = await SmartPenManager.resetBluetooth().catch(() => false);
  if (isReset) Toast.success('蓝牙重置成功');
  else Toast.error('蓝牙重置失败');
}

/** Tells how many points of pens this device keeps. */
export const getAllPointDataCount = async () =>
  Toast.success(`共有${await SmartPenManager.getAllPointDataCount()}条数据`);

/** Shares a file with the writing that waits for its upload. */
export const getAllUnSyncPointData = async () =>
  shareManager.shareLocalFile(await SmartPenManager.getAllUnSyncPointData(), settings.weChatPackage, '');
