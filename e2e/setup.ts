import { buildWhenStale } from '../school/server/bundle/build';

/** The journeys try the app as it stands in the sources; BUNDLE names a build to take in its place. */
export default function setup() {
  if (!process.env.BUNDLE) buildWhenStale();
}
