/*
 * Shows a web page under a thin progress bar and puts an error state in its place when loading
 * fails.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebPage } from '@/platform/views/WebPage';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';

/** One web address, with the progress of its loading. */
export function WebDocument({ uri }: { uri: string }) {
  // A share from 0 to 1: 0.4 draws 40% of the bar, and at 1 the bar goes.
  const [progress, setProgress] = useState(0);
  const [isError, setError] = useState(false);
  // Clearing the error mounts a new `WebPage`, which starts loading again; the progress is reset
  // so that the bar doesn't begin where the failed attempt stopped.
  async function refetch() {
    setProgress(0);
    setError(false);
  }
  if (isError) return <ListState query={{ isLoading: false, isFetching: false, isError, refetch }} />;
  return (
    <View style={styles.page}>
      <WebPage uri={uri} onProgress={setProgress} onError={() => setError(true)} />
      {progress < 1 && (
        <View style={styles.track}>
          <View style={[styles.bar, { width: `${progress * 100}%` }]} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  track: { position: 'absolute', top: 0, left: 0, right: 0, height: 2, backgroundColor: colors.page },
  bar: { height: 2, backgroundColor: colors.primary },
});
