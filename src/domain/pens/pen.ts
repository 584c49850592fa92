/** A pen as the pen module finds it. */
export interface SmartPen {
  /** Upper-case hexadecimal pairs joined by ":". */
  mac: string;
  name: string;
}

/** Without the colons, as people read and type it. */
export const plainMac = (mac: string) => mac.replaceAll(':', '');
/** The end of the address, which is printed on the pen. */
export const pairingCodeOf = (mac: string) => plainMac(mac).slice(-4);
/** An address, or the part of one, as somebody typed it: in pairs joined by ":" again. */
export const strInsert = (typed: string) =>
  typed
    .toUpperCase()
    .match(/\w{1,2}/g)
    ?.join(':') ?? '';
export const hasPairingCode = ({ mac }: SmartPen, code: string) => plainMac(mac).endsWith(code);

/** People type the number of a group of pens with leading zeros, the school knows it without. */
export const penGroupLength = 8;
export const penGroupOf = (typed: string) => typed.replace(/^0+(?=.)/, '');

/** What the school keeps of a pen. */
export interface BoundPen extends SmartPen {
  /** The MAC address. */
  id: string;
  /** Whether the pen is anybody's. */
  bind?: boolean;
  penBoxId?: string;
  /** Pens come in numbered groups, one for each class. */
  groupNum?: string;
  num?: number;
  groupOrganDomain?: { name?: string };
  userOrStudentName?: string;
  firmware?: string;
}

export enum PenStatus {
  Connecting = 0,
  Connected = 1,
  Failed = 2,
  Disconnected = 3,
  TimedOut = 4,
}

/** One point of a pen on printed dot paper; lengths in millimetres. */
export interface PenPointData {
  x: number;
  y: number;
  /** Width and height of the page. */
  pw: number;
  ph: number;
  /** Page id. */
  pi: number;
  /** Paper type number. */
  pt: number;
  /** Whose pen it is: a user's or student's id, or "1" for the signed-in user's own. */
  sid: string;
  /** Thickness and colour, 1 to 3. */
  tk?: number;
  fc?: number;
  /** The page is one whose points are not writing to follow. */
  ignorePageId?: boolean;
}

/** Firmware of the connected pen and the newest there is. */
export interface PenUpdateInfo {
  version: string;
  newVersion: string;
  url: string;
}

export interface PenUpdateProgress {
  otaUpdateSuccess?: boolean;
  otaUpdateMsg?: string;
  otaUpdateStatus?: number;
}

/** A member of a class with the pen bound to them. */
export interface MemberPen {
  userOrStudentId: string;
  userOrStudentName?: string;
  studentNum?: string | number;
  bind?: boolean | number;
  mac?: string;
}
