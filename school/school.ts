import { Desk } from './pens/desk';
import { Captchas } from './records/captchas';
import { Codes } from './records/codes';
import type { Database } from './records/database';
import { LayingTasks } from './records/layingTasks';
import { QrRecords } from './records/qrRecords';
import { StoredFiles } from './records/storedFiles';
import { Strokes } from './records/strokes';
import { seed } from './seed/seed';
import { Control } from './server/control';
import { Sessions, type TokenTimes } from './server/session';
import { Sockets } from './server/sockets';

const minute = 60_000;
const readOwnTaskAgain = { method: 'clientrefreshRest', rest: 'queryOwnMaskprogress' };

/** Everything that the school knows while it runs; a reset brings the seeded state back. */
export class School {
  db!: Database;
  sessions!: Sessions;
  codes!: Codes;
  captchas!: Captchas;
  qrRecords!: QrRecords;
  files!: StoredFiles;
  strokes!: Strokes;
  readonly sockets = new Sockets();
  readonly control = new Control();
  readonly laying = new LayingTasks((ownerId) => this.sockets.send(ownerId, readOwnTaskAgain));
  readonly desk = new Desk(() => this.db);

  constructor(private readonly tokenTimes: TokenTimes = { renewAfter: 10 * minute, refuseAfter: 30 * minute }) {
    this.reset();
  }

  reset() {
    this.strokes = new Strokes();
    this.files = new StoredFiles();
    this.db = seed(this.strokes, this.files);
    this.sessions = new Sessions(this.tokenTimes);
    this.codes = new Codes();
    this.captchas = new Captchas();
    this.qrRecords = new QrRecords();
    this.sockets.closeAll();
    this.control.reset();
    this.desk.reset();
    this.laying.reset();
  }
}
