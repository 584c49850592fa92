/*
 * Defines a sheet under the given name and opens it in the same call, with the title in its frame
 * and a line saying the function isn't open yet.
 */
import { defineSheet } from '@/popup/define';
import { SheetFrame } from '@/popup/SheetFrame';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

interface PlainSheetProps {
  title: string;
  hide: () => void;
}

const PlainSheet = ({ title, hide }: PlainSheetProps) => (
  <SheetFrame title={title} hide={hide}>
    <EmptyComponent title="该功能暂未开放" containerStyle={{ paddingTop: 24, paddingBottom: 48 }} />
  </SheetFrame>
);

/** Stands for a sheet that this version doesn't have yet. */
export const openPlainSheet = (name: string, title: string) => defineSheet(name, PlainSheet)({ title });
