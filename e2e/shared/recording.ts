import { chromiumPath, lightArguments, recordingArguments } from '../chromium';

/** For `test.use` at the top of a file whose journeys record. */
export const withRecorder = {
  launchOptions: { executablePath: chromiumPath(), args: [...lightArguments, ...recordingArguments] },
};
