/**
 * Without the empty entries of the lists of records in it, however deep: a screen ends at the first that it looks into.
 * In a list of texts an empty one keeps the others in their places.
 */
function withoutGaps(data: unknown): unknown {
  if (typeof data !== 'object' || data === null) return data;
  if (!Array.isArray(data))
    return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, withoutGaps(value)]));
  const isOfRecords = data.every((entry) => typeof entry === 'object');
  return (isOfRecords ? data.filter((entry) => entry !== null) : data).map(withoutGaps);
}

/** No data is an empty list. Anything else that is no list fails the read, and so is neither shown nor saved. */
export function listOf<Row>(data: unknown): Row[] {
  if (!data) return [];
  if (!Array.isArray(data)) throw new Error('The reply is no list');
  return withoutGaps(data) as Row[];
}
