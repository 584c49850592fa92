import { BasketKind } from '@/domain/papers/basket';
import type { Caller } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Basket, BasketEntry } from '../../records/baskets';
import { isFamily, ownerIdOf } from '../caller';
import { idOfWorkMeant, type WorkKeys } from '../works/whichWork';

export interface BasketScope extends WorkKeys {
  qbtRedisKeyType?: number;
  subjectId?: string;
  gradeId?: string;
}

/** Never by the edition: not every caller of one basket sends it. */
function keptBy(scope: BasketScope) {
  switch (Number(scope.qbtRedisKeyType)) {
    case BasketKind.picked:
      return [scope.subjectId];
    case BasketKind.answers:
      return [idOfWorkMeant(scope)];
    case BasketKind.wrong:
      return [scope.subjectId, scope.gradeId];
    default:
      throw new Refusal('试题篮类型有误');
  }
}

export const isHandIn = ({ qbtRedisKeyType }: BasketScope) => Number(qbtRedisKeyType) === BasketKind.answers;

/** What the apps know an entry by: the question's id, or a similar topic's. */
export const idOfEntry = ({ questionId, topicId }: BasketEntry) => questionId ?? topicId;

/** The caller's basket of that scope, without the questions that have been deleted since. */
export function basketOf(call: Caller, scope: BasketScope): Basket {
  const { db } = call;
  const ownerId = ownerIdOf(call);
  if (!ownerId || (isHandIn(scope) && !isFamily(call))) throw forbidden();
  const id = [ownerId, scope.qbtRedisKeyType, ...keptBy(scope)].join(' ');
  const basket = db.baskets.find(id) ?? db.baskets.add({ id, entries: [] });
  basket.entries = basket.entries.filter(({ questionId }) => !questionId || db.questions.find(questionId));
  return basket;
}
