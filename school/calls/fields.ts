import { Refusal } from '../plain/refusal';

/**
 * A field means the same in every request, so its name says what it must hold. The door sees to that before a handler
 * runs: what is malformed never gets as far as a write.
 */

type Fields = Record<string, unknown>;

/** Gives the value as handlers take it. */
type Kind = (value: unknown, name: string) => unknown;

export const malformed = (name?: string) => new Refusal(name ? `请求参数有误：${name}` : '请求参数有误');

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const plain: Kind = (value, name) => {
  if (typeof value === 'object' && value !== null) throw malformed(name);
  return value;
};

const text: Kind = (value, name) => (plain(value, name) == null ? undefined : String(value));

/** Forms and input fields send their numbers as texts. */
const number: Kind = (value, name) => {
  if (!Number.isFinite(Number(plain(value, name)))) throw malformed(name);
  return value;
};

const record: Kind = (value, name) => {
  if (!isRecord(value)) throw malformed(name);
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, kindOf(key)(field, key)]));
};

const listOf =
  (entry: Kind): Kind =>
  (value, name) => {
    if (!Array.isArray(value)) throw malformed(name);
    return value.map((each) => entry(each, name));
  };

const optional =
  (kind: Kind): Kind =>
  (value, name) =>
    value === null || value === '' ? undefined : kind(value, name);

const named = (...patterns: string[]) => new RegExp(`^(${patterns.join('|')})$`);

const kinds: [names: RegExp, kind: Kind][] = [
  [
    named('ids|.+Ids|.+IdList|mobiles|seriesNames|queryAppends|dates|layereds|isQbts|isPublishs'),
    optional(listOf(plain)),
  ],
  [named('.+Domains|.+DomainList|ccts|canvasDatas|pointArray|hwMps|qbJsonList|qbrClassSets'), optional(listOf(record))],
  [named('userDomain|ptvDomain|screenDomain|questionRegroupDomain|modelInfo'), optional(record)],
  [
    named(
      'name|.+Name|.+Like|username|password|smsCode|mac|email|place|remark|firmware|outFuseSet|userCacheKey',
      'filePic64|fileUrl|photoUrl|coverUrl|modelUrl|otherParameters|appraiserContent|selectAnswer|printingDateStr',
    ),
    text,
  ],
  [named('(begin|end|start|finish|answer|inviteExpire|expiration)Time|pageNumber|pageSize|date|week|month'), number],
  [named('id|.+Id|is[A-Z].*|type|.+Type|.+Num|.+Count|.*[sS]core|mobile|code|sex|status|semester|classify'), plain],
];

const kindOf = (name: string): Kind => kinds.find(([names]) => names.test(name))?.[1] ?? ((value) => value);

/** The body of a request, which is a record or a list of them; throws a `Refusal` that names the field at fault. */
export function checkedBody(body: unknown): unknown {
  return Array.isArray(body)
    ? body.map((entry) => (typeof entry === 'object' ? record(entry, '') : entry))
    : record(body, '');
}
