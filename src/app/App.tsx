import { IsRestoringProvider } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import type { LaunchProps } from '@/platform/launch';
import { logsModule } from '@/platform/logs/logs';
import { PopupHost } from '@/popup/PopupHost';
import { useAutoLogin } from '@/service/login/autoLogin';
import { registerProviderComponent } from '@/store/Providers';
import { connectPersistence } from '@/store/queryClient';
import { logEnable } from '@/store/serverType';
import { changeAppOnceKey } from '@/store/slices/global';
import { store } from '@/store/store';
import { NavigationRoot } from './NavigationRoot';

logsModule.setLogsConfig(logEnable, 1);
const restored = connectPersistence();

export default function App({ appOnceKey = '' }: LaunchProps) {
  if (store.getState().global.appOnceKey !== appOnceKey) store.dispatch(changeAppOnceKey(appOnceKey));
  useAutoLogin();
  // Reads wait for the replies of the last run, or what is still fresh would be asked again.
  const [isRestoring, setIsRestoring] = useState(true);
  useEffect(() => void restored.finally(() => setIsRestoring(false)), []);
  return (
    <IsRestoringProvider value={isRestoring}>
      {registerProviderComponent(NavigationRoot)}
      <PopupHost />
    </IsRestoringProvider>
  );
}
