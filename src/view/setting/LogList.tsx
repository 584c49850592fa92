/*
 * Builds a fixed menu of diagnostic entries, mostly text logs, mixed with pen data queries and
 * links to further screens. Two small factories turn a key or a function into a row, and the array
 * is put together once at module load in the order shown.
 */
import { navigate } from '@/nav/navigation';
import { getAllPointDataCount, getAllUnSyncPointData, penLogKey } from '@/pen/penService';
import { getStrokesPath } from '@/platform/logs/logs';
import { shareToChat } from '@/platform/share/shareToChat';
import { RowsPage } from '@/ui/layout/RowsPage';
import { MenuRows, type MenuRow } from '@/ui/rows/MenuRows';
import { shareTestPage } from './testPage';

/** A text log: a tap opens it, a long press shares its file. */
const log = (key: string): MenuRow => ({
  title: key,
  // The same key serves as the row's title, as the parameter of the Log screen and as the source
  // of the shared file's path.
  onPress: () => navigate('Log', { key }),
  onLongPress: () => shareToChat(getStrokesPath(key)),
});

/**
 * There is no separate file to share here, so tap and long press run the same function and its
 * result is ignored.
 */
const action = (title: string, run: () => unknown): MenuRow => ({ title, onPress: run, onLongPress: run });

/**
 * Neighbouring spreads and single rows keep the display order; moving a key to another group moves
 * its row.
 */
const rows: MenuRow[] = [
  ...[penLogKey, 'pen_log', 'receive_pen_log', 'upload_pen_log'].map(log),
  ...['network_log', 'network_error_log', 'network_error_log2', 'socket_message_log'].map(log),
  ...['check_upload_log', 'upload_type_log', 'socket_callback_log', 'upload_file_log'].map(log),
  action('all_unsync_point_data', getAllUnSyncPointData),
  log('sync_mode_log'),
  action('all_point_count', getAllPointDataCount),
  action('native_log', () => navigate('NativeLog')),
  log('other_log'),
  action('all_pageid', () => navigate('PageIdList')),
  { title: 'test', onPress: () => void shareTestPage() },
  ...['upload_to_service_log', 'socket_stroke_data', 'correct_data'].map(log),
];

/** What the app keeps for those who look for a fault. */
export default function LogList() {
  return (
    <RowsPage>
      <MenuRows rows={rows} />
    </RowsPage>
  );
}
