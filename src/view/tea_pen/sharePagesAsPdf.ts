import { Dimensions } from 'react-native';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { currentOrigin } from '@/nav/origin';
import { generateLatestImage } from '@/pen/penService';
import { RNImageToPdf } from '@/platform/pdf/imageToPdf';
import { storage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { openShareView2 } from '@/service/share/ShareView2';
import { getLoginStatus } from '@/store/loginState';
import { sessionNumber } from '@/store/session';
import { strokesAddress } from './canvas/strokesAddress';

/** The path of a picture of the page with the strokes of its `userOrStudentId`; "" when there are none. */
export const pictureOfPage = (page: MaskPageDomain) =>
  generateLatestImage(
    storage.getString(STORAGE_USER_LOGIN_TOKEN_KEY) ?? '',
    page.userOrStudentId ?? getLoginStatus().user?.id ?? '',
    page.pageId,
    page.paperTypeInt,
    page.paperType ?? '',
    page.pageBgpUrl ?? '',
    strokesAddress(page.recordId),
    page.isQueryHistory ?? 1,
  );

interface PagesExport<Page> {
  /** Begins the file's name. */
  title?: string;
  /** The file's whole name instead. */
  name?: string;
  /** Of the sheet that offers it. */
  shareTitle?: string;
  /** May reject, once it has told the user why. */
  pagesOf: () => Page[] | Promise<Page[]>;
  pictureOf?: (page: Page) => Promise<string>;
}

const width = 1200;
const longestSeconds = 600;

/** Of the export under way: whether its user still waits for it. */
let isAwaited: (() => boolean) | undefined;

export async function pdfOf(imagePaths: string[], name: string) {
  const window = Dimensions.get('window');
  const maxSize = { width, height: Math.round((width * window.height) / window.width) };
  const pdf = await RNImageToPdf.createPDFbyImages({ imagePaths, name, maxSize, quality: 1 });
  return pdf.filePath;
}

/**
 * Offers the pages with their strokes as one PDF: all that have any, or none. A screen has one export at a time, which
 * ends unseen when the user leaves: elsewhere it would pass for that of another notebook, or another child.
 */
export async function sharePagesAsPdf<Page extends MaskPageDomain>(request: PagesExport<Page>): Promise<void> {
  const {
    title = '',
    name = `${title}笔迹记录.pdf`,
    shareTitle = '导出笔迹',
    pagesOf,
    pictureOf = pictureOfPage,
  } = request;
  const session = sessionNumber();
  const from = currentOrigin();
  const isWanted = () => session === sessionNumber() && from.isOnTop();
  if (isAwaited?.()) return;
  isAwaited = isWanted;
  const endLoading = Toast.loading('正在生成', longestSeconds);
  try {
    const pages = await Promise.resolve(pagesOf()).catch(() => undefined);
    if (!pages) return;
    const paths: string[] = [];
    for (const page of pages) {
      if (!isWanted()) return;
      paths.push(await pictureOf(page));
    }
    const filePath = paths.some(Boolean) && (await pdfOf(paths.filter(Boolean), name));
    if (!isWanted()) return;
    if (!filePath) return Toast.error('暂无笔迹');
    openShareView2({ title: shareTitle, filePath });
  } catch {
    if (isWanted()) Toast.error('生成pdf失败');
  } finally {
    endLoading();
    if (isAwaited === isWanted) isAwaited = undefined;
  }
}
