import type { PenPointData, PenStatus, PenUpdateInfo, PenUpdateProgress, SmartPen } from '@/domain/pens/pen';

/** A page's name among all pages: page id, "-" and paper type number. */
type PageKey = string;

/**
 * The pen module: it finds and connects pens, keeps what they write until the school has it, and draws it. Its news
 * come as `SmartPenEvent`s, between `bindServiceListener` and `removeServiceListener`.
 *
 * A native host that brings one as `SmartPenManager` also brings the page view `PointCanvasView`, which draws what the
 * module keeps; its properties, events and commands are those of `pointCanvas.ts`.
 */
export interface SmartPenModule {
  bindService(): void;
  unbindService(): void;
  bindServiceListener(): void;
  removeServiceListener(): void;
  /** Calls exactly one of the two. */
  checkPermissions(onError: (message: string) => void, onOk: () => void): void;
  startScan(): void;
  stopScan(): void;
  connect(mac: string, tries: number, pause: number, longest: number): void;
  /** Without a connected pen it gives up a connect in progress, and no event follows. */
  disconnect(): void;
  resetBluetooth(): Promise<boolean>;
  checkInterval(): void;
  checkUploadPointData(): void;

  /**
   * The signed-in account, "" for none; said before each `setOtherData`. Writing is uploaded by the account under which
   * it was received, and what the school has of it leaves the device with that account. (A native module may lack the call.)
   */
  setAccount?(account: string): void;
  /** The account was closed: its writing that waits for the school leaves the device. (A native module may lack the call.) */
  forgetAccount?(account: string): void;
  /**
   * Each call replaces everything. Without a token or owner the pens keep what they write; that, or another owner, ends
   * the login: its pen is let go, its marked student and chosen class are forgotten.
   */
  setOtherData(
    url: string,
    token: string,
    loginUserId: string,
    /** The student whose page it is. */
    stuMask: Record<PageKey, string>,
    other: object,
    oneStuMask: Record<PageKey, string>,
    /** The same by class id, for pages that several classes use. */
    classOneStudentNumPages: Record<PageKey, Record<string, string>>,
    ownPages: readonly PageKey[],
    discernPages: readonly PageKey[],
    /** Writers by their pens. Any other pen keeps what it writes. */
    macData: Record<string, string>,
    tkPages: Record<PageKey, number>,
    fcPages: Record<PageKey, number>,
    stuTimeOut: number,
    ignorePages: readonly PageKey[],
  ): void;

  /** Takes over the writing in a file, see `strokeFiles`: a stroke form as JSON. */
  insertPointData(path: string): Promise<void>;
  clearPointData(
    userId: string,
    pageId: number,
    pageTypeInt: number,
    pageType: string,
    includeUnSync: boolean,
  ): Promise<void>;
  getAllPointDataCount(): Promise<number>;
  /** Gives the path of a file with all writing that waits for its upload. */
  getAllUnSyncPointData(): Promise<string>;
  queryAllPointDataPageId(userId: string): Promise<{ pi: number; pt: number }[]>;
  getAllPointDataCountPageId(userId: string, pageId: number, pageTypeInt: number): Promise<number>;
  /** The box is in millimetres. */
  getAllPointDataCountScope(
    userId: string,
    pageId: number,
    pageTypeInt: number,
    x1: number,
    y1: number,
    x2: number,
    y2: number,
  ): Promise<number>;

  /** `flag`: 1 the current strokes, 0 those kept in the record of a clear. */
  downloadPointData(
    token: string,
    userId: string,
    pageId: number,
    pageTypeInt: number,
    pageType: string,
    bgUrl: string,
    strokesUrl: string,
    flag: number,
  ): Promise<void>;
  /** Gives the path of a picture of the page with what this device has of it. */
  generateImage(userId: string, pageId: number, pageTypeInt: number, bgUrl: string): Promise<string>;
  /** The same after a download; "" when nothing is written there. */
  generateLatestImage(
    token: string,
    userId: string,
    pageId: number,
    pageTypeInt: number,
    pageType: string,
    bgUrl: string,
    strokesUrl: string,
    flag: number,
  ): Promise<string>;

  otaUpdate(url: string): void;
  /** Thickness and colour, 1 to 3, of what follows. */
  setPointDataTK(code: number): void;
  setPointDataFC(code: number): void;
  startCorrecting(studentId: string): void;
  /** Ends the marking as a whole, with the chosen class. */
  stopCorrecting(): void;
  chooseClassId(classId: string | null): void;
  /** "" for none. */
  getClassId(): Promise<string>;
  doOcrSuccess(ocrKey: string): void;
}

export type SmartPenEvent =
  /** `status` 1: no link, scan again. 2: linked, when `i` and `i1` are 0. */
  | { eventName: 'sdkConnectStatus'; sdkConnectStatus: { status: number; i?: number; i1?: number } }
  | { eventName: 'pens'; pens: SmartPen[] }
  | { eventName: 'connectedPen'; connectedPen: SmartPen | null }
  | { eventName: 'battery'; battery: number }
  | { eventName: 'connectPenStatus'; connectPenStatus: PenStatus }
  /** 1 while a pen empties its memory, 0 while it writes live. */
  | { eventName: 'dataSyncMode'; dataSyncMode: number }
  | { eventName: 'syncStatus'; syncStatus: boolean }
  | { eventName: 'unSyncCount'; unSyncCount: number }
  /** Of what the connected pen had to hand in; 0: the school has it all. */
  | { eventName: 'unSynchronizedDataPercentage'; unSynchronizedDataPercentage: number }
  | { eventName: 'realTimeReceivePenPointData'; realTimeReceivePenPointData: PenPointData }
  | { eventName: 'correctPointData'; correctPointData: PenPointData }
  /** Path of a file, see `strokeFiles`, with one form-encoded `StrokeForm`. */
  | { eventName: 'onlinePointData'; onlinePointData: string }
  | { eventName: 'tkAndFc'; tk: number; fc: number }
  | ({ eventName: 'firmwareVersion' } & PenUpdateInfo)
  | ({ eventName: 'otaUpdate' } & PenUpdateProgress)
  /** A student number was written: the picture of it, "" when there is none. The module waits for `doOcrSuccess`. */
  | { eventName: 'ocrImage'; ocrImagePath: string; ocrKey: string }
  | { eventName: 'correctStuId'; stuId: string }
  /** `time`: when that was written which waits for the answer. (A native module may lack it.) */
  | { eventName: 'chooseClassId'; classIds: string[]; time?: number }
  /** The nib seems to be stuck: a stroke doesn't end. */
  | { eventName: 'prompt' };
