import { createHash } from 'node:crypto';
import type { SignedInCall } from '../calls/call';
import { Refusal } from '../plain/refusal';

/**
 * Makes what the school has only once, such as a folder of one name: when it has a `twin` already, it refuses. But a request
 * comes again when its reply was lost, and isn't refused for what it has made itself: then the twin is its answer.
 */
export function makeOnce<Thing extends { id: string }>(
  call: SignedInCall,
  request: object,
  { twin, refusal, make }: { twin: Thing | undefined; refusal: string; make: () => Thing },
): Thing {
  const { session, files } = call;
  const contents = files.map(({ bytes }) => createHash('sha256').update(bytes).digest('hex'));
  const asked = JSON.stringify([request, contents]);
  if (!twin) {
    const made = make();
    session.made = { asked, id: made.id };
    return made;
  }
  if (session.made?.id !== twin.id || session.made.asked !== asked) throw new Refusal(refusal);
  return twin;
}
