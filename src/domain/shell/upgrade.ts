/** What the server says about newer versions of the app. */
export interface AppUpgradeInfo {
  appUpgrade?: boolean | number;
  /** 3: the user must update. */
  appUpdateType?: number;
  hint?: string | null;
  /** The Android package, for the download inside the app. */
  localDownloadUrl?: string;
  /** The store's page; the server spells it so. */
  downloadUr?: string;
  /** The version that a store is reviewing. */
  auditVersionStr?: string;
}

/** An announced time of maintenance. */
export interface ServiceUpgradeInfo {
  title: string;
  info?: string | null;
  /** 1: the notice can't be closed. */
  allowClose: number;
  beginTime: number;
  endTime: number;
}

/** Notes come as one text; each sentence gets a line of its own. */
export const sentencesOnLines = (text?: string | null) => (text ?? '').replaceAll('。', '。\n').trimEnd();
