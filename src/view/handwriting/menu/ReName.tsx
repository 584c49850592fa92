/*
 * Wraps `NameSheet` with the fixed texts for renaming and leaves the current name and the saving
 * to the caller.
 */
import { defineSheet, type PopupProps } from '@/popup/define';
import { NameSheet } from '@/popup/sheets/NameSheet';

export const renameComponentName = 'ReName';

const ReName = (props: PopupProps & { name: string; submit: (name: string) => Promise<unknown> }) => (
  <NameSheet {...props} title="重命名" placeholder="请输入名称" />
);

export const openReName = defineSheet(renameComponentName, ReName);
