/*
 * Carries out the app's pen calls by passing them to the link, login, store and school modules,
 * keeping no state of its own. `setAccount` and `setOtherData` put the login in place that uploads
 * and corrections then use. Strokes pass through as records: files are turned into them on the way
 * in, and pictures are drawn from them. Work started with `void` goes on after the call has
 * returned.
 */
import { nothingMarked } from '@/domain/pens/owner';
import { strokeFormOf } from '@/domain/pens/stroke';
import { encodeForm } from '@/domain/text/formCodec';
import { files } from '@/platform/files/files';
import type { SmartPenModule } from './contract';
import { pagePicture } from './drawing/pictures';
import { openEvents } from './events';
import { closeLink, connect, disconnect, keepScanning, scan } from './link/connection';
import { sayToDesk } from './link/desk';
import { changeInk } from './link/ink';
import { takeWriting } from './link/writing';
import { currentAccount, currentLogin, setAccount, setSettings } from './login';
import { askForStrokes, currentWriting, refreshPage, type PageQuestion } from './school/pageDownload';
import { tellProgress } from './school/progress';
import { send } from './school/sender';
import { atLast } from './store/atLast';
import { dropOldDaily } from './store/dropOld';
import { store } from './store/inbox';
import {
  clearPoints,
  countAll,
  countInBox,
  countOnPage,
  dropConfirmed,
  dropWaitingFor,
  pagesOf,
  waitingFor,
  writingOn,
} from './store/pointStore';
import { recordOf, runOf } from './store/strokeRecord';
import { strokeFiles } from './strokeFiles';

// Runs once, when this module is first imported, so before any call on `ourPens`.
takeWriting();

/** Notes a call for whoever watches the pens. */
const noted = (name: string, ...given: unknown[]) => sayToDesk({ do: 'call', name, given });

/**
 * `flag` becomes `isQueryHistory`, where 0 asks for the strokes kept in the record of a clear;
 * `isQueryAll` is 0 for every question built here.
 */
const question = (
  token: string,
  userId: string,
  pageId: number,
  pageTypeInt: number,
  pageType: string,
  downloadUrl: string,
  flag: number,
): PageQuestion => ({ token, userId, pageId, pageTypeInt, pageType, downloadUrl, isQueryHistory: flag, isQueryAll: 0 });

/** The pen module of hosts that have none: the browser, with the pens of the local build's desk. */
export const ourPens: SmartPenModule = {
  bindService: () => undefined,
  unbindService: closeLink,
  bindServiceListener: () => openEvents(true),
  removeServiceListener: () => openEvents(false),
  // Agrees at once, within the call itself; the error callback is never used.
  checkPermissions: (_onError, onOk) => onOk(),
  startScan: () => scan(true),
  stopScan: () => scan(false),
  connect,
  disconnect,
  // The old link is closed before the new scan starts. True means only that scanning was asked
  // for, not that a pen was found.
  async resetBluetooth() {
    closeLink();
    scan(true);
    return true;
  },
  checkInterval: keepScanning,
  // Passing true repeats the counts even if they haven't changed. Neither the telling nor the
  // sending waits for the other.
  checkUploadPointData() {
    void tellProgress(true);
    void send();
    dropOldDaily();
  },

  setAccount(account) {
    // Read before the new account replaces it, as the comparison below needs both. From 'a' to 'b'
    // or '' confirmed points are dropped; from '' to 'a', or 'a' to 'a', they are not.
    const former = currentAccount();
    setAccount(account);
    // Also at a start without a login: the last one may have ended with no time left for this.
    if (account !== former && (former || !account)) void dropConfirmed();
  },
  // An account in use is signed out first, through `setAccount` above, so that its confirmed
  // points are dropped too.
  forgetAccount(account) {
    if (account === currentAccount()) ourPens.setAccount?.('');
    void atLast(() => dropWaitingFor(account));
  },
  setOtherData(
    url,
    token,
    loginUserId,
    stuMask,
    _other,
    oneStuMask,
    classPages,
    ownPages,
    discernPages,
    macData,
    tkPages,
    fcPages,
    stuTimeOut,
    ignorePages,
  ) {
    // The settings are replaced as a whole. Where both masks name the same page, `oneStuMask`
    // wins, because it is spread last.
    setSettings({
      url,
      token,
      loginUserId,
      studentPages: { ...stuMask, ...oneStuMask },
      classPages,
      ownPages: new Set(ownPages),
      discernPages: new Set(discernPages),
      ignorePages: new Set(ignorePages),
      tkPages,
      fcPages,
      macData,
      stuTimeOut,
    });
    // Comes after the settings, so that sending starts with the new address and token.
    void send();
    void tellProgress();
  },

  // The owner named in the file becomes the owner of each record. A file that isn't valid JSON
  // rejects before anything is stored.
  async insertPointData(path) {
    const { userOrStudentId, studentStrokes } = strokeFormOf(JSON.parse(await strokeFiles.read(path)));
    await store(studentStrokes.map((run) => recordOf(run, userOrStudentId)));
  },
  clearPointData: (owner, pi, pt, _pageType, includeUnSync) => clearPoints([{ owner, pi, pt }], includeUnSync),
  getAllPointDataCount: countAll,
  // Gives the path of a file in the cache folder. It is written even when nothing waits, then with
  // an empty list of strokes.
  async getAllUnSyncPointData() {
    const records = await waitingFor(currentAccount() ?? '');
    const path = `${files.folders.cache}/strokes_${Date.now()}.txt`;
    await files.write(path, encodeForm({ studentStrokes: records.map(runOf) }));
    return path;
  },
  queryAllPointDataPageId: async (userId) => (await pagesOf(userId)).map(({ pi, pt }) => ({ pi, pt })),
  getAllPointDataCountPageId: (owner, pi, pt) => countOnPage({ owner, pi, pt }),
  getAllPointDataCountScope: (owner, pi, pt, ...corners) => countInBox({ owner, pi, pt }, ...corners),

  // The strokes go to the store and not to the caller; `generateImage` can draw them from there.
  async downloadPointData(token, userId, pageId, pageTypeInt, pageType, _bgUrl, strokesUrl, flag) {
    await refreshPage(question(token, userId, pageId, pageTypeInt, pageType, strokesUrl, flag));
  },
  generateImage: async (owner, pi, pt, bgUrl) => pagePicture(await writingOn({ owner, pi, pt }), bgUrl),
  // With flag 0 the school's reply is drawn directly and the store stays as it is; otherwise the
  // page is refreshed in the store and read from it. No strokes give '' in place of a picture
  // path.
  async generateLatestImage(token, userId, pageId, pageTypeInt, pageType, bgUrl, strokesUrl, flag) {
    const page = question(token, userId, pageId, pageTypeInt, pageType, strokesUrl, flag);
    const records = await (flag === 0 ? askForStrokes(page) : currentWriting(page));
    return records.length > 0 ? pagePicture(records, bgUrl) : '';
  },

  otaUpdate: (url) => sayToDesk({ do: 'update', url }),
  setPointDataTK: (tk) => changeInk({ tk }),
  setPointDataFC: (fc) => changeInk({ fc }),
  // Without a login the call is still noted for the desk, but nothing else happens; the same holds
  // for the calls below that use `currentLogin()?.`.
  startCorrecting(studentId) {
    noted('startCorrecting', studentId);
    currentLogin()?.startCorrecting(studentId);
  },
  stopCorrecting() {
    noted('stopCorrecting');
    currentLogin()?.mark(nothingMarked);
  },
  chooseClassId(classId) {
    noted('chooseClassId', classId);
    currentLogin()?.chooseClass(classId ?? '');
  },
  getClassId: async () => currentLogin()?.classId ?? '',
  doOcrSuccess(ocrKey) {
    noted('doOcrSuccess', ocrKey);
    currentLogin()?.numbers.wasRead(ocrKey);
  },
};
