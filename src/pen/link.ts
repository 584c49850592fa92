import type { PenStatus } from '@/domain/pens/pen';

/** What whoever asked for a connection hears of it. */
export interface ConnectionCallbacks {
  connectPenStatusCallback?: (status: PenStatus) => void;
  unSynchronizedDataPercentageCallback?: (share: number) => void;
}

/** The one connection that the phone has or asks for. */
export const link: {
  /** The pen that was asked for last. */
  mac?: string;
  callbacks?: ConnectionCallbacks;
  /** Waits for the connected pen to be gone; until then the callbacks hear nothing. */
  onDisconnected?: () => void;
} = {};
