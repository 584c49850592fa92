import { settings } from '@/config/build';
import { openLink } from '@/platform/device/links';
import { confirm } from '@/popup/confirm';

/** Opens the phone's dialler; a device without one does nothing. */
export const callNumber = (number: string) => void openLink(`tel:${number}`);

/** Offers to call the customer hotline. */
export async function showCall() {
  const title = `客服热线：${settings.customerHotline}`;
  if (await confirm({ title, cancelTitle: '取消拨打', submitTitle: '拨打热线' })) callNumber(settings.customerHotline);
}
