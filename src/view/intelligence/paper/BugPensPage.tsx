/*
 * Shows the QR code of the official account that sells the pen.
 */
import { QrCodePage } from '@/service/pictures/QrCodePage';
import { official_qrcode } from '@/ui/images/games';

export default function BugPensPage() {
  return <QrCodePage source={official_qrcode} label="公众号二维码" hint="关注微信公众号购买数趣坊纸笔" />;
}
