import { settings } from '@/config/build';

/** The address of one of the games' pictures on the static-picture host. */
export const staticPicture = (name: string) => `${settings.staticPictureHost}/oos2/vtnr/html/attention/${name}.png`;
