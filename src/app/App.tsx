import type { LaunchProps } from '@/platform/launch';
import { logsModule } from '@/platform/logs';
import { PopupHost } from '@/popup/PopupHost';
import { useAutoLogin } from '@/service/autoLogin';
import { registerProviderComponent } from '@/store/Providers';
import { connectPersistence } from '@/store/queryClient';
import { logEnable } from '@/store/serverType';
import { changeAppOnceKey } from '@/store/slices/global';
import { store } from '@/store/store';
import { NavigationRoot } from './NavigationRoot';

logsModule.setLogsConfig(logEnable, 1);
void connectPersistence();

export default function App({ appOnceKey = '' }: LaunchProps) {
  if (store.getState().global.appOnceKey !== appOnceKey) store.dispatch(changeAppOnceKey(appOnceKey));
  useAutoLogin();
  return (
    <>
      {registerProviderComponent(NavigationRoot)}
      <PopupHost />
    </>
  );
}
