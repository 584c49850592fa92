/*
 * Renders the in-memory request log as a live list with at most one entry expanded. The log lives
 * in an external store, so new requests and answers reach the screen through its subscription. The
 * list keeps only the id of the open entry and gives each row its open flag and a toggle.
 */
import { useState, useSyncExternalStore } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { fetchQueryPathKey } from '@/domain/text/text';
import { formatDate } from '@/domain/time/time';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { requestLog, type LoggedRequest } from '@/platform/net/requestLog';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

/** The app's requests since its start, the latest first; a tap shows what was sent and answered. */
export default function NetworkLogger() {
  // React compares successive results of requestLog.all by identity. It has to return the same
  // array until the log changes, since a fresh copy on each call would cause endless rendering.
  const requests = useSyncExternalStore(requestLog.subscribe, requestLog.all);
  // Holding an id rather than a position keeps the same request open when newer ones are placed
  // above it.
  const [openId, setOpenId] = useState<number>();
  useHeaderButton('清空', requestLog.clear);
  // toReversed makes a copy, so the store's own array keeps its order; a plain reverse would turn
  // it round in place on each render.
  return (
    <FlatList
      data={requests.toReversed()}
      keyExtractor={({ id }) => String(id)}
      extraData={openId}
      style={styles.page}
      ListEmptyComponent={<EmptyComponent title="暂无请求" />}
      renderItem={({ item }) => (
        <Request
          request={item}
          isOpen={item.id === openId}
          toggle={() => setOpenId(item.id === openId ? undefined : item.id)}
        />
      )}
    />
  );
}

interface RequestProps {
  request: LoggedRequest;
  isOpen: boolean;
  toggle: () => void;
}

/**
 * A closed row shows a shortened address; an open one shows the full address and the logged texts.
 * Those texts are asked for only while the row is open, and an empty one appears as "-".
 */
function Request({ request, isOpen, toggle }: RequestProps) {
  const { method, address, startTime, duration, status } = request;
  // No status yet means the request is still running and is not marked as failed. A status of 204
  // is well, 404 is not, and 0 is also marked as failed and reads "无响应".
  const isWell = status === undefined || (status >= 200 && status < 300);
  return (
    <TouchableWithoutFeedback onPress={toggle} accessibilityState={{ expanded: isOpen }}>
      <View style={styles.request}>
        <Text style={styles.address}>{isOpen ? address : fetchQueryPathKey(address)}</Text>
        <Text style={styles.line}>
          {method} {formatDate(startTime, 'HH:mm:ss')}{' '}
          <Text style={!isWell && styles.failed}>{status === undefined ? '请求中' : status || '无响应'}</Text>
          {duration !== undefined && ` ${duration}ms`}
        </Text>
        {isOpen &&
          request.texts().map((text, index) => (
            <Text key={index} selectable style={styles.text}>
              {text || '-'}
            </Text>
          ))}
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  request: { marginTop: 1, paddingHorizontal: 16, paddingVertical: 10, gap: 4, backgroundColor: colors.white },
  address: { fontSize: 14, color: colors.text },
  line: { fontSize: 12, color: colors.hint },
  failed: { color: colors.danger },
  text: { padding: 8, borderRadius: 4, backgroundColor: colors.page, fontSize: 12, lineHeight: 18, color: colors.text },
});
