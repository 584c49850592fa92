import { redact } from '@/domain/text/redact';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import { appendToLog } from './logs';
import { onUncaught } from './uncaught';

/** The host's own log files; ours hold the failures that nobody has dealt with. */
export interface LogsModule {
  setLogsConfig(on: boolean, kind: 1): void;
  getLogFiles(): Promise<string[]>;
  clearLogs(): void;
}

const hostLogs = `${files.folders.documents}/host_logs`;
/** Its name has it uploaded with the app's own log. */
const failureLog = `${hostLogs}/failures_upload.txt`;

let isOn: boolean | undefined;

function noteFailure(failure: unknown) {
  const text = failure instanceof Error ? (failure.stack ?? failure.message) : String(failure);
  if (isOn) appendToLog(failureLog, `${new Date().toISOString()} ${redact(text)}\n`).catch(() => undefined);
}

const ours: LogsModule = {
  setLogsConfig(on) {
    if (isOn === undefined) onUncaught(noteFailure);
    isOn = on;
  },
  getLogFiles: async () => (await files.list(hostLogs)).map((name) => `${hostLogs}/${name}`),
  clearLogs: () => void files.delete(hostLogs).catch(() => undefined),
};

export const logsModule = hostModule('LogsModule', ours);
