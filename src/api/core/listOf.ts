/** No data is an empty list. Anything else that is no list fails the read, and so is neither shown nor saved. */
export function listOf<Row>(data: unknown): Row[] {
  if (!data) return [];
  if (!Array.isArray(data)) throw new Error('The reply is no list');
  return data as Row[];
}
