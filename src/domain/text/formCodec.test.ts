/*
 * Checks that forms survive encoding and decoding, how they look on the wire, and which names are
 * refused.
 */
import { decodeForm, encodeForm } from './formCodec';

test('nested records come back as they went, lists of any length included', () => {
  const points = Array.from({ length: 5000 }, (_, place) => ({ x: String(place), 姓名: '小明 & 小红+[1]' }));
  const fields = { method: 'a', strokeV2Form: { userOrStudentId: '7', studentStrokes: points } };
  expect(decodeForm(encodeForm(fields))).toEqual(fields);
});

test('names, gaps and values on the wire', () => {
  const text = encodeForm({ pens: [{ mac: 'AA:BB', status: 1 }], none: null, absent: undefined, empty: [] });
  expect(text).toBe('pens%5B0%5D%5Bmac%5D=AA%3ABB&pens%5B0%5D%5Bstatus%5D=1&none=');
  // An empty name takes the count of entries so far, so `a` gets 0 and 1 and becomes a list. `c`
  // has only 5 and stays a record.
  expect(decodeForm('a[]=1&a[]=2&b=x+y&c[5]=z&d=1=2')).toEqual({ a: ['1', '2'], b: 'x y', c: { 5: 'z' }, d: '1=2' });
});

test.each(['__proto__[admin]=1', 'a[__proto__][admin]=1', 'a%5B__proto__%5D=1'])('%s is refused', (text) => {
  expect(() => decodeForm(text)).toThrow();
  // Beyond the throw, no object may have gained `admin` through the shared prototype.
  expect(({} as { admin?: string }).admin).toBeUndefined();
});

test('names of inherited functions are names like others', () => {
  expect(decodeForm('constructor[name]=x&toString=y')).toEqual({ constructor: { name: 'x' }, toString: 'y' });
});
