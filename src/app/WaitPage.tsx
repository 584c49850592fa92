import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { packageRecord } from '@/config/build';
import { clientData, clientTypes, rel_random_apis } from '@/config/constants';
import { APP_TYPE_KEY } from '@/config/storageKeys';
import type { LaunchProps } from '@/platform/launch';
import { useStoredText } from '@/platform/storage';
import { Button } from '@/ui/Button';
import { useCheckUsefulApi } from './useCheckUsefulApi';

// The host and the client are read when the rest of the app loads, so it loads only once both are settled.
const loadApp = () => import('./App');
const App = lazy(loadApp);

export function WaitPage({ apis = rel_random_apis as string[], ...launchProps }: LaunchProps & { apis?: string[] }) {
  const ready = useCheckUsefulApi(apis);
  const [client, chooseClient] = useStoredText(APP_TYPE_KEY);
  if (packageRecord.dynamicClient && !client) return <ClientChooser choose={chooseClient} />;
  if (!ready) return <View />;
  return (
    <Suspense fallback={<View />}>
      <App {...launchProps} />
    </Suspense>
  );
}

const ClientChooser = ({ choose }: { choose: (client: string) => void }) => (
  <View style={styles.chooser}>
    {clientData.map((title, i) => (
      <Button key={title} title={title} enabled onPress={() => choose(clientTypes[i]!)} containStyle={styles.client} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  chooser: { flex: 1, justifyContent: 'center', backgroundColor: '#FFFFFF' },
  client: { margin: 16 },
});
