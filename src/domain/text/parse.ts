/** Null, or a record without any field. */
function isNone(value: unknown) {
  if (typeof value !== 'object' || Array.isArray(value)) return false;
  for (const _ in value) return false;
  return true;
}

/** Entries of lists stay, since the others count by their places. */
export function withoutNulls<Value>(value: Value): Value;
export function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map((entry: unknown) => withoutNulls(entry));
  if (typeof value !== 'object' || value === null) return value;
  const fields = value as Record<string, unknown>;
  const filled: Record<string, unknown> = {};
  // A reply may hold many thousand records, for which `Object.entries` takes eight times as long.
  for (const name in fields) {
    const field = withoutNulls(fields[name]);
    if (!isNone(field)) filled[name] = field;
  }
  return filled;
}

/**
 * What a server says in a reply or a frame. No value is no value there, however it is written: a field that is null or an
 * empty record is left out, and only `data` itself stays. `dataOf` is for data in which null has a meaning of its own.
 */
export function parse(text: string, dataOf?: (data: unknown) => unknown): unknown {
  const said = JSON.parse(text) as { data?: unknown };
  // To look through a large reply takes time, and most hold none.
  if (!dataOf && !/null|\{\}/.test(text)) return said;
  const { data, ...others } = said;
  return { ...withoutNulls(others), data: (dataOf ?? withoutNulls)(data) };
}
