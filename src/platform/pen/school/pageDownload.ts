import { strokeFormOf } from '@/domain/pens/stroke';
import { parse } from '@/domain/text/parse';
import { request } from '@/platform/net/http';
import type { PageInfo } from '@/platform/pen/pointCanvas';
import { holdPages } from '@/platform/pen/store/pagesInUse';
import { clearsOf, expectPage, writingOn } from '@/platform/pen/store/pointStore';
import { inOrder, merged, recordOf, type PageOfWriter, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { untilFree } from './clearing';

export interface PageQuestion {
  downloadUrl: string;
  token: string;
  userId: string;
  pageId: number;
  pageType: string;
  pageTypeInt: number;
  /** 0: the strokes kept in the record of a clear. */
  isQueryHistory: number;
  isQueryAll: number;
}

/** For the page that the writer writes on, which may be another print than the one on show. */
export const questionOf = (info: PageInfo): PageQuestion => ({
  downloadUrl: info.downloadUrl,
  token: info.token,
  userId: info.userId,
  pageId: info.writerPageId ?? info.pageId,
  pageType: info.pageType,
  pageTypeInt: info.pageTypeInt,
  isQueryHistory: info.isQueryHistory,
  isQueryAll: info.isQueryAll,
});

const longestReply = 60_000;

export const pageOf = ({ userId, pageId, pageTypeInt }: Pick<PageQuestion, 'userId' | 'pageId' | 'pageTypeInt'>) =>
  ({ owner: userId, pi: pageId, pt: pageTypeInt }) satisfies PageOfWriter;

/** The school's strokes of a page, in the order of writing. */
export async function askForStrokes({ downloadUrl, token, ...page }: PageQuestion): Promise<StrokeRecord[]> {
  const headers = {
    Accept: 'application/json',
    'Content-Type': 'application/json',
    crqTime: String(Date.now()),
    Authorization: token,
  };
  const reply = await request({ address: downloadUrl, headers, body: JSON.stringify(page), timeout: longestReply });
  const { status, data, errMsg } = parse(reply.text) as { status: number; data?: object | null; errMsg?: string };
  if (status !== 0) throw new Error(errMsg ?? 'Refused');
  // A page that nobody has written on may come without strokes, or without anything.
  const { studentStrokes } = strokeFormOf({ userOrStudentId: page.userId, studentStrokes: [], ...data });
  return merged(inOrder(studentStrokes.map((run) => recordOf(run, page.userId))));
}

/** Brings what this device has of a page up to date. */
export async function refreshPage(question: PageQuestion): Promise<void> {
  const release = holdPages();
  try {
    await untilFree(pageOf(question));
    const take = await expectPage(pageOf(question));
    await take(await askForStrokes(question));
  } finally {
    release();
  }
}

/** All writing of a page. An answer is dropped when a view empties the page meanwhile: then it is asked for again. */
export async function currentWriting(question: PageQuestion): Promise<StrokeRecord[]> {
  const page = pageOf(question);
  const clearsBefore = clearsOf(page);
  await refreshPage(question);
  const records = await writingOn(page);
  return clearsOf(page) === clearsBefore ? records : currentWriting(question);
}
