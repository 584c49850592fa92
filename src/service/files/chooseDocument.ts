import { mimeType } from '@/domain/text/mimeType';
import { fetchFileExtension } from '@/domain/text/text';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { pickDocument } from '@/platform/files/documentPicker';
import { documentSource } from '@/platform/files/documentSource';
import type { FilePart } from '@/platform/net/multipart';
import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';
import { Toast } from '@/popup/Toast';

export const popScanListComponentName = 'PopScanList';

const openScanList = defineSheet(
  popScanListComponentName,
  lazyPopup(() => import('./PopScanList')),
);

export interface DocumentKinds {
  /** The endings that the system's picker offers. */
  endings: string[];
  /** The names that the scan lists. */
  reg: RegExp;
}

/** Has the user choose one document of the device; `onChosen` isn't called when they leave without one. */
export async function chooseDocument({ endings, reg }: DocumentKinds, onChosen: (file: FilePart) => void) {
  if (!documentSource.isScanned) {
    const picked = await pickDocument(endings.map(mimeType)).catch(() => void Toast.error('文件解析错误'));
    if (picked) onChosen({ uri: picked.uri, name: picked.name, type: picked.type });
  } else if (
    (await PermissionHelper.requestStoragePermission()) &&
    (await PermissionHelper.checkStorageManagerPermission())
  ) {
    openScanList({
      reg,
      onSelect: ({ path, name }) => onChosen({ uri: `file://${path}`, name, type: `file/${fetchFileExtension(name)}` }),
    });
  }
}
