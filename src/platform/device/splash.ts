import * as SplashScreen from 'expo-splash-screen';

SplashScreen.preventAutoHideAsync().catch(() => undefined);

/** Uncovers the app; repeated calls are harmless. */
export const hideSplash = (): void => void SplashScreen.hideAsync().catch(() => undefined);
