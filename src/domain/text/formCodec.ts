/**
 * Nested records as url-encoded forms, and back: `pens[0][mac]=…`, with the brackets encoded too. Lists may have any
 * length: a page of handwriting has thousands of entries.
 */
export type FormFields = { [name: string]: FormField };
type FormField = string | FormField[] | FormFields;

/** Absent values and empty lists are left out, null goes as an empty text. */
export function encodeForm(fields: object): string {
  const pairs: string[] = [];
  const add = (name: string, value: unknown) => {
    if (value === undefined) return;
    if (value !== null && typeof value === 'object') {
      for (const [part, inner] of Object.entries(value)) add(`${name}[${part}]`, inner);
    } else pairs.push(`${encodeURIComponent(name)}=${encodeURIComponent(value === null ? '' : String(value))}`);
  };
  for (const [name, value] of Object.entries(fields)) add(name, value);
  return pairs.join('&');
}

const plain = (text: string) => decodeURIComponent(text.replaceAll('+', ' '));

/** A record whose names are 0, 1, 2 and so on was a list. */
function withLists(field: FormField): FormField {
  if (typeof field === 'string') return field;
  const entries = Object.entries(field).map(([name, inner]) => [name, withLists(inner)] as const);
  const isList = entries.length > 0 && entries.every(([name], place) => name === String(place));
  return isList ? entries.map(([, inner]) => inner) : Object.fromEntries(entries);
}

/** Throws for a text that is no form or tries to reach into the language's own records. */
export function decodeForm(text: string): FormFields {
  const fields: FormFields = {};
  for (const pair of text.split('&')) {
    if (!pair) continue;
    const [name = '', ...value] = pair.split('=');
    const path = plain(name).replace(/\]$/, '').split(/\]?\[/);
    if (path.includes('__proto__')) throw new Error('A form must not name __proto__');
    const last = path.pop()!;
    let record = fields;
    for (const part of path) {
      const inner = Object.hasOwn(record, part) ? record[part] : undefined;
      record = typeof inner === 'object' ? (inner as FormFields) : (record[part] = {});
    }
    record[last || String(Object.keys(record).length)] = plain(value.join('='));
  }
  return Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, withLists(field)]));
}
