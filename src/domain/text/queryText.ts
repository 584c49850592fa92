/** Parameters of a query text as they stand, without decoding; the later one of a name wins. */
export function getQueryVariableParams(text?: string): Record<string, string | undefined> {
  const pairs = (text ?? '').split('&').filter(Boolean);
  return Object.fromEntries(pairs.map((pair) => [pair.split('=')[0]!, pair.split('=')[1]]));
}

export const getQueryVariable = (url: string | undefined, name: string): string =>
  getQueryVariableParams(url?.split('?')[1])[name] ?? '';
