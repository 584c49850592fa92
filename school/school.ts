import { asAnotherWrites } from './plain/asAnotherWrites';
import type { Database } from './records/database';
import { Captchas } from './stores/captchas';
import { Codes } from './stores/codes';
import { Control } from './stores/control';
import { LayingTasks } from './stores/layingTasks';
import { QrRecords } from './stores/qrRecords';
import { Recognised } from './stores/recognised';
import { Sessions } from './stores/session';
import { Sockets } from './stores/sockets';
import { StoredFiles } from './stores/storedFiles';
import { Strokes } from './stores/strokes';

const minute = 60_000;

/** Everything that the school knows while it runs; a reset brings the seeded state back. */
export class School {
  db!: Database;
  sessions!: Sessions;
  codes!: Codes;
  captchas!: Captchas;
  qrRecords!: QrRecords;
  files!: StoredFiles;
  strokes!: Strokes;
  recognised!: Recognised;
  /** The text of a reply or frame. */
  readonly textOf = (reply: unknown) => JSON.stringify(reply, this.isAnother ? asAnotherWrites : undefined);
  /** A list whose order nobody has agreed on. Its first row stays, for those who choose none. */
  readonly inOwnOrder = <Row>(rows: Row[]) =>
    this.isAnother ? [...rows.slice(0, 1), ...rows.slice(1).toReversed()] : rows;
  readonly sockets = new Sockets(this.textOf);
  readonly control = new Control();
  readonly laying = new LayingTasks();

  constructor(
    private readonly seed: (strokes: Strokes, files: StoredFiles) => Database,
    /** Whether it answers as another server might, in all that isn’t agreed: by `ANOTHER_SERVER=1`. */
    readonly isAnother = !!process.env.ANOTHER_SERVER,
  ) {
    this.reset();
  }

  reset() {
    this.strokes = new Strokes();
    this.files = new StoredFiles();
    this.db = this.seed(this.strokes, this.files);
    this.sessions = new Sessions({ renewAfter: 10 * minute, refuseAfter: 30 * minute });
    this.codes = new Codes();
    this.captchas = new Captchas();
    this.qrRecords = new QrRecords();
    this.recognised = new Recognised();
    this.sockets.closeAll();
    this.control.reset();
    this.laying.reset();
  }
}
