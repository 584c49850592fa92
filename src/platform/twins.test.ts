import { readdirSync } from 'node:fs';

// The bundler looks for x.ts in all its forms before it looks for x.tsx: x.web.tsx beside x.ts would never be used.
test('the twins of a service have the same kind of file', () => {
  const files = readdirSync(__dirname, { recursive: true }) as string[];
  const odd = files.filter((file) => /\.web\.tsx?$/.test(file) && files.includes(otherKind(file.replace('.web', ''))));
  expect(odd).toEqual([]);
});

const otherKind = (file: string) => (file.endsWith('x') ? file.slice(0, -1) : `${file}x`);
