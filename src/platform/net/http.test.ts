/*
 * Checks that a request whose signal was aborted beforehand rejects with TransportFailure and
 * never reaches send().
 */
import { request, TransportFailure } from './http';

test('a request that was called off while it had to wait is not sent any more', async () => {
  // Answers at once, so a request that was sent after all would not wait for a network.
  const send = jest.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(function (this: XMLHttpRequest) {
    this.onload?.(new ProgressEvent('load'));
  });
  const calledOff = new AbortController();
  calledOff.abort();
  const asked = request({ address: 'http://localhost/store', signal: calledOff.signal });
  await expect(asked).rejects.toBeInstanceOf(TransportFailure);
  expect(send).not.toHaveBeenCalled();
});
