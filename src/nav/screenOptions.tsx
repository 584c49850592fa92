import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { NavBack } from './NavBack';

export const defaultScreenOptions: NativeStackNavigationOptions = {
  animation: 'slide_from_right',
  headerShadowVisible: false,
  headerTitleAlign: 'center',
  headerTitleStyle: { fontSize: 18, fontWeight: '500' },
  headerBackButtonDisplayMode: 'minimal',
  headerBackButtonMenuEnabled: false,
  headerBackVisible: false,
  headerLeft: ({ canGoBack }) => <NavBack canGoBack={canGoBack} />,
};
