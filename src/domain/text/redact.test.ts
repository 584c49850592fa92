/*
 * Checks both sides of redacting: secrets vanish from JSON, forms and addresses, and other fields
 * stay untouched.
 */
import { redact } from './redact';

/**
 * With 21 characters it is long enough for the rule on mobile numbers, which spares values shorter
 * than 20.
 */
const secret = 'Ab/c+9==xyz0123456789';

test.each([
  ['a JSON body', JSON.stringify({ username: 'w', password: secret, count: 3 })],
  ['JSON inside a JSON text', JSON.stringify({ data: JSON.stringify({ password: secret, name: 'w' }) })],
  ['a request header', JSON.stringify({ headers: { Authorization: secret } })],
  ['a form body', `username=w&password=${secret}&loginType=XqToken`],
  ['a code at the start of a form', `smsCode=${secret}&mobile=13800000001`],
  ['a code for a new password', JSON.stringify({ initOemPasswordMsg: secret })],
  ['the websocket address', `wss://host/websocket/wsMessage/${secret}`],
  ['a one-tap token sent as the mobile number', `mobile=${secret}&smsCode=`],
])('hides the secret of %s', (_, text) => {
  // Looking for the beginning alone also catches a secret that is blanked only in part.
  expect(redact(text)).not.toContain(secret.slice(0, 8));
});

test.each(['Ab"cdef', 'Ab\\"cd', 'Abcdef\\', '\\"Ab'])(
  'hides the whole of the password %s, at any depth',
  (password) => {
    const body = JSON.stringify({ password, name: 'w' });
    const inOther = JSON.stringify({ data: body });
    expect(redact(body)).toBe('{"password":"***","name":"w"}');
    // Parsing proves that the inner quotation marks kept their backslashes.
    expect(JSON.parse(redact(inOther))).toEqual({ data: '{"password":"***","name":"w"}' });
    // A log may be cut inside the password, where no closing quotation mark follows.
    expect(redact(inOther.slice(0, inOther.indexOf('Ab') + 2))).not.toContain('Ab');
  },
);

test('keeps what is no secret', () => {
  // `errCode` and `areaCode` stay because `code` counts only as a whole name.
  const text = JSON.stringify({ errCode: 241001, errMsg: '服务繁忙', mobile: '13800000001', areaCode: '12' });
  expect(redact(text)).toBe(text);
});
