import type { Picture } from '@/ui/images';

/** The customer service on the messaging platform. */
export const weixin_qrcode: Picture = require('../../../assets/image/weixin_qrcode.png');
