type Fields = Record<string, unknown>;

/** Ids and pages, by which some records are keyed, begin otherwise. */
const isField = (name: string) => /^[a-z]/.test(name);

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const hasFields = (value: unknown): value is Fields => isRecord(value) && Object.keys(value).some(isField);

/** Each record with the fields of all. */
function aligned(rows: unknown[]) {
  const names = new Set(rows.filter(hasFields).flatMap(Object.keys));
  const blank = Object.fromEntries([...names].map((name) => [name, undefined]));
  return rows.map((row) => (hasFields(row) ? { ...blank, ...row } : row));
}

/** What a field may hold as well, for all that is agreed of it. */
const others: Record<string, (value: unknown) => unknown> = {
  // Also for a question that is answered in writing.
  optionCount: (value) => value || 2,
  jumpPage: String,
  // Which one it is, the record around it says.
  chapterDomain: (value) => (hasFields(value) ? { ...value, id: undefined } : value),
};

const fileAddress = /^https?:\/\/[^/]+\/[^?\s]+\.\w+$/;
const signature = /\?Expires=\d+&Signature=\d+/g;
let signatures = 0;

const signed = (address: string) => `${address}?Expires=${Date.now() + 3_600_000}&Signature=${++signatures}`;

/** Gives addresses back as they are kept, in what an app sends. */
export const withoutSignatures = (text: string) => text.replace(signature, '');

/** What a frame brings is text, and is kept so. */
function inTexts(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(inTexts);
  if (isRecord(value)) return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, inTexts(field)]));
  return typeof value === 'number' ? String(value) : value;
}

/**
 * Has `JSON.stringify` write what another server might, which is as good: null or an empty record for what is absent or
 * empty, in each record a field that nobody knows, a file's address signed anew each time, and the shared screen as the
 * apps have sent it.
 */
export function asAnotherWrites(name: string, value: unknown) {
  if (isField(name) && (value === undefined || (Array.isArray(value) && value.length === 0)))
    return name.endsWith('Domain') ? {} : null;
  if (typeof value === 'string') return fileAddress.test(value) ? signed(value) : value;
  if (Array.isArray(value)) return aligned(value);
  if (Object.hasOwn(others, name)) return others[name]!(value);
  if (!hasFields(value)) return value;
  return { ...('screenStrokeDomains' in value ? (inTexts(value) as Fields) : value), rowVersion: 1 };
}
