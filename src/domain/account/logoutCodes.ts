/** Failures by which the server says that a login is no longer valid. */
export const logoutCodes: ReadonlySet<string> = new Set([
  '241001',
  '241006',
  '241007',
  '241020',
  '221001',
  '221006',
  '221007',
  '221020',
  '200031',
]);
