/*
 * Opens a sheet that asks for a new name of up to 20 characters; NameSheet does the input and
 * calls `submit`.
 */
import { defineSheet, type PopupProps } from '@/popup/define';
import { NameSheet } from '@/popup/sheets/NameSheet';

export const modifyBookComponentName = 'ModifyBook';

/** Renames a lesson or a research record. */
const ModifyBook = (props: PopupProps & { name?: string; submit: (name: string) => Promise<unknown> }) => (
  <NameSheet {...props} title="重命名" placeholder="请输入名称" maxLength={20} takesBlanks />
);

export const modifyBook = defineSheet(modifyBookComponentName, ModifyBook);
