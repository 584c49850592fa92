/*
 * Logs one request with secrets in its address, headers, body and reply, and checks that none can
 * be read back.
 */
import { requestLog } from './requestLog';

test('the log of requests holds no token, password or code', () => {
  const headers = { Authorization: 'token-1' };
  const { end } = requestLog.start('POST', 'http://school/websocket/wsMessage/token-2', headers, 'password=secret-1');
  end(200, '{"data":{"smsCode":"secret-2"}}');
  const [entry] = requestLog.all();
  expect(entry).toMatchObject({ method: 'POST', status: 200 });
  expect(entry!.texts()).toEqual(['{"Authorization":"***"}', 'password=***', '{"data":{"smsCode":"***"}}']);
  // Functions are left out of JSON, so the texts needed their own check.
  expect(JSON.stringify(entry)).not.toMatch(/token-|secret-/);
});
