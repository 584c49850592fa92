import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { NavBack } from './NavBack';

/** The left end of a header: an arrow back, or a cross that closes. */
export const wayBack =
  (isClose?: boolean): NativeStackNavigationOptions['headerLeft'] =>
  ({ canGoBack }) => <NavBack canGoBack={canGoBack} isClose={isClose} />;

export const defaultScreenOptions: NativeStackNavigationOptions = {
  animation: 'slide_from_right',
  headerShadowVisible: false,
  headerTitleAlign: 'center',
  headerTitleStyle: { fontSize: 18, fontWeight: '500' },
  headerBackButtonDisplayMode: 'minimal',
  headerBackButtonMenuEnabled: false,
  headerBackVisible: false,
  headerLeft: wayBack(),
};
