import { postAPI } from '@/api/core/client';
import { addOwnQbtRedisToDbPath, queryOwnQuestionRegroupsPath } from '@/api/core/paths';
import { UserType } from '@/domain/account/user';
import type { BasketScope, QbtRedisDomain } from '@/domain/papers/basket';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { currentOrigin } from '@/nav/origin';
import { isTeacher } from '@/platform/appType';
import { fillBasket } from './basket';

interface OwnPaper {
  id: string;
  name: string;
  wordUrl?: string;
  answerUrl?: string;
}

const documentOf = ({ id, name, wordUrl = '', answerUrl }: OwnPaper): PaperDocument => ({
  qbrId: id,
  qbrName: name,
  qbrUrl: wordUrl,
  answerUrl,
});

interface PaperRequest extends BasketScope {
  customName?: string;
  outFuseSet: string;
  isPreview?: number;
  /** What the paper is to hold; absent: what the basket does. */
  qbtRedisDomains?: QbtRedisDomain[];
}

/** What was asked for and not answered, with the papers that there were before. */
let unanswered: { paper: string; before: string[] } | undefined;

/**
 * Turns a basket into a paper. Asked again on the same screen after a lost reply, it takes up the paper that the school
 * has made since, in place of making a second one. With `isPreview` 0 no paper is kept.
 */
export async function makeOnce({ qbtRedisDomains, ...request }: PaperRequest) {
  async function make() {
    const { gradeId, subjectId, qbtRedisKeyType } = request;
    if (qbtRedisDomains) await fillBasket({ gradeId, subjectId, qbtRedisKeyType, qbtRedisDomains });
    return postAPI<PaperDocument>(addOwnQbtRedisToDbPath, request);
  }
  if (request.isPreview === 0) return make();
  const { customName = '', outFuseSet } = request;
  const paper = `${currentOrigin().key} ${outFuseSet}`;
  const makeUserType = isTeacher() ? UserType.teacher : UserType.student;
  const newest = { makeUserType, isCard: 1, pageNumber: 1, pageSize: 10 };
  const papers = (await postAPI<OwnPaper[] | null>(queryOwnQuestionRegroupsPath, newest)) ?? [];

  if (unanswered?.paper !== paper) unanswered = { paper, before: papers.map(({ id }) => id) };
  const { before } = unanswered;
  // The newest come first. Behind those from before, older ones move up when one is deleted.
  const known = papers.findIndex(({ id }) => before.includes(id));
  const since = known < 0 ? papers : papers.slice(0, known);
  const made = since.find(({ name }) => name.includes(customName));
  const reply = made ? documentOf(made) : await make();
  unanswered = undefined;
  return reply;
}
