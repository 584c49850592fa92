/*
 * Shows the customer service QR code on the shared code page, with a hint about saving it.
 */
import { QrCodePage } from '@/service/pictures/QrCodePage';
import { weixin_qrcode } from '@/ui/images/setting';

export default function WxPublish() {
  return <QrCodePage source={weixin_qrcode} label="企业微信客服二维码" hint="长按二维码可保存到相册" />;
}
