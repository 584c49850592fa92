import { settings } from '@/config/build';
import { AppType } from './appType';

/** What the two clients call differently; read once the client is settled. */
export const PenName = AppType({ xq: '学伴笔', xqteacher: '禾川笔' });

/** The user service agreement. */
export const agreement1 = `${settings.website}/agreement?type=${AppType({ xq: 0, xqteacher: 4 })}`;
/** The privacy policy. */
export const agreement2 = `${settings.website}/agreement?type=${AppType({ xq: 1, xqteacher: 5 })}`;
