/*
 * Lists the paths of the native log files and shares the one that is tapped; the header button
 * asks the native module to clear its logs.
 */
import { useEffect, useState } from 'react';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { logsModule } from '@/platform/logs/logsModule';
import { shareToChat } from '@/platform/share/shareToChat';
import { RowsPage } from '@/ui/layout/RowsPage';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { MenuRows } from '@/ui/rows/MenuRows';

/** The log files that the phone's own modules write. */
export default function NativeLog() {
  // Undefined means not loaded yet, which keeps the empty notice from flashing before the answer
  // is there. A failed read becomes an empty list and does show it.
  const [paths, setPaths] = useState<string[]>();
  useEffect(() => void logsModule.getLogFiles().then(setPaths, () => setPaths([])), []);
  useHeaderButton('清空', () => logsModule.clearLogs());
  return (
    <RowsPage>
      {paths?.length === 0 && <EmptyComponent title="暂无日志" />}
      <MenuRows rows={(paths ?? []).map((path) => ({ title: path, onPress: () => shareToChat(path) }))} />
    </RowsPage>
  );
}
