/*
 * Holds the app back until a host has been checked and, in packages that let the user choose, a
 * client is stored. Until then it shows an empty view or the chooser; a failed load gives a page
 * that can retry.
 */
import { StyleSheet, View } from 'react-native';
import { packageRecord } from '@/config/build';
import { clientData, clientTypes, rel_random_apis } from '@/config/constants';
import { APP_TYPE_KEY } from '@/config/storageKeys';
import type { LaunchProps } from '@/platform/launch';
import { useStoredText } from '@/platform/storage/storage';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { loadedOnce } from '@/ui/layout/loadedOnce';
import { NotOpened } from './NotOpened';
import { useCheckUsefulApi } from './useCheckUsefulApi';

// The host and the client are read when the rest of the app loads, so it loads only once both are settled.
const useApp = loadedOnce<LaunchProps>(() => import('./App'));

/**
 * The default also covers apis given as undefined, which is what WaitApiPage passes when the
 * server names no hosts.
 */
export function WaitPage({ apis = rel_random_apis, ...launchProps }: LaunchProps & { apis?: readonly string[] }) {
  const ready = useCheckUsefulApi(apis);
  const [client, chooseClient] = useStoredText(APP_TYPE_KEY);
  // An empty stored text counts as no choice too.
  const choosing = packageRecord.dynamicClient && !client;
  const { Component: App, failed, retry } = useApp(ready && !choosing);
  if (choosing) return <ClientChooser choose={chooseClient} />;
  if (failed) return <NotOpened retry={retry} />;
  return App ? <App {...launchProps} /> : <View />;
}

/**
 * Titles and types are paired by index, so clientData and clientTypes must keep the same order and
 * length: the button of clientData[1] stores clientTypes[1].
 */
const ClientChooser = ({ choose }: { choose: (client: string) => void }) => (
  <View style={styles.chooser}>
    {clientData.map((title, i) => (
      <Button key={title} title={title} enabled onPress={() => choose(clientTypes[i]!)} containStyle={styles.client} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  chooser: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16, backgroundColor: colors.white },
  client: { ...column.form, marginVertical: 16 },
});
