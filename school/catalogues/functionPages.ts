import type { FunctionPages } from '@/domain/pens/functionPages';
import type { Ink } from '@/domain/pens/ink';
import { pageKeyOf } from '@/domain/pens/maskPage';
import { paper } from './paper';

/** The card that comes with every pen: a touch of one of its fields is a command. */
export const cardPaper = paper.paperTypeInt;

export const functionCard: { list: keyof FunctionPages; pageId: number; name: string; ink?: Partial<Ink> }[] = [
  { list: 'tk1Pages', pageId: 901, name: '细', ink: { tk: 1 } },
  { list: 'tk2Pages', pageId: 902, name: '中', ink: { tk: 2 } },
  { list: 'tk3Pages', pageId: 903, name: '粗', ink: { tk: 3 } },
  { list: 'fc1Pages', pageId: 911, name: '黑', ink: { fc: 1 } },
  { list: 'fc2Pages', pageId: 912, name: '红', ink: { fc: 2 } },
  { list: 'fc3Pages', pageId: 913, name: '蓝', ink: { fc: 3 } },
  { list: 'ownPages', pageId: 921, name: '自己' },
  { list: 'discernPages', pageId: 922, name: '学号' },
];

/** The field on which student numbers are written. */
export const numberPage = functionCard.find(({ list }) => list === 'discernPages')!.pageId;

export const functionPages: FunctionPages = Object.fromEntries([
  ...functionCard.map(({ list, pageId }) => [list, [pageKeyOf(pageId, cardPaper)]]),
  ['jointPages', []],
]);
