/*
 * Sets up logging, the saved replies and the logout handler once, when it is loaded, then draws
 * the navigation inside the providers and the popup host.
 */
import type { LaunchProps } from '@/platform/launch';
import { logsModule } from '@/platform/logs/logsModule';
import { PopupHost } from '@/popup/host/PopupHost';
import { useAutoLogin } from '@/service/login/autoLogin';
import { keepLogout } from '@/service/login/keepLogout';
import { registerProviderComponent } from '@/store/Providers';
import { savedReplies } from '@/store/queryClient';
import { logEnable } from '@/store/serverType';
import { onLogout } from '@/store/session';
import { changeAppOnceKey } from '@/store/slices/global';
import { store } from '@/store/store';
import { NavigationRoot } from './NavigationRoot';

logsModule.setLogsConfig(logEnable, 1);
void savedReplies.connect();
onLogout(keepLogout);

export default function App({ appOnceKey = '' }: LaunchProps) {
  // Compared first, because this runs at every render: an unchanged key dispatches nothing, and a
  // new one is in the store before the children draw.
  if (store.getState().global.appOnceKey !== appOnceKey) store.dispatch(changeAppOnceKey(appOnceKey));
  useAutoLogin();
  return <PopupHost>{registerProviderComponent(NavigationRoot)}</PopupHost>;
}
