import { useRoom } from './room';

/** Wider windows leave the sides free: a line that fills a tablet can't be followed. */
export const columnWidths = { form: 520, list: 720 };

const centred = { width: '100%', alignSelf: 'center' } as const;

/** The column in which the content of a page or a sheet stands. */
export const column = {
  form: { ...centred, maxWidth: columnWidths.form },
  list: { ...centred, maxWidth: columnWidths.list },
};

/** For what is laid out by numbers, such as a grid of chips. */
export const useColumnWidth = (kind: keyof typeof columnWidths) => Math.min(useRoom().width, columnWidths[kind]);
