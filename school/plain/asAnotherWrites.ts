type Fields = Record<string, unknown>;

/** Ids and pages, by which some records are keyed, begin otherwise. */
const isField = (name: string) => /^[a-z]/.test(name);

const hasFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && Object.keys(value).some(isField);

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
  // Which one it is, the record around it says.
  chapterDomain: (value) => hasFields(value) && { ...value, id: undefined },
};

/**
 * Has `JSON.stringify` write what another server might, which is as good: null for what is absent or empty, and in each
 * record a field that nobody knows.
 */
export function asAnotherWrites(name: string, value: unknown) {
  if (isField(name) && (value === undefined || (Array.isArray(value) && value.length === 0))) return null;
  if (Array.isArray(value)) return aligned(value);
  if (Object.hasOwn(others, name)) return others[name]!(value);
  return hasFields(value) ? { ...value, rowVersion: 1 } : value;
}
