import { downloadPointData, generateImage } from '@/pen/penService';
import { shareToChat } from '@/platform/share/shareToChat';
import { getLoginStatus } from '@/store/loginState';
import { restRoot } from '@/store/serverType';
import { getAuthorization } from '@/store/session';

/** A page that developers look at. Always of the current host: the request for its strokes carries the user's token. */
const page = { id: 1111, typeInt: 5, type: 'Paper_A4P' };

export const testPagePicture = () => restRoot().replace('/oew/api', `/pages/${page.id}-${page.typeInt}.svg`);

/** Reads the strokes on that page and shares its picture with them. */
export async function shareTestPage() {
  const userId = getLoginStatus().user?.id ?? '';
  const picture = testPagePicture();
  const strokes = `${restRoot()}/qbms/strokeRest/queryComplexStrokeV3s`;
  await downloadPointData(getAuthorization(), userId, page.id, page.typeInt, page.type, picture, strokes, 1);
  shareToChat(await generateImage(userId, page.id, page.typeInt, picture));
}
