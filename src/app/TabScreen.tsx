import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { AppType } from '@/platform/appType';
import { MeHeaderLeft } from '@/view/tab/MeHeaderLeft';
import { MeHeaderRight } from '@/view/tab/MeHeaderRight';
import { framed } from './framed';
import { ScreenBoundary } from './ScreenBoundary';

const Tab = createBottomTabNavigator();

const loadHome = AppType({ xq: () => import('@/view/tab/TabStu'), xqteacher: () => import('@/view/tab/Tab1') });
const Home = framed(async () => {
  const { default: Page, InitApp } = await loadHome();
  // The services go on when the page can't be drawn.
  const PageAndServices = () => (
    <>
      <ScreenBoundary>
        <Page />
      </ScreenBoundary>
      <InitApp />
    </>
  );
  return { default: PageAndServices };
}, true);
const Me = framed(() => import('@/view/tab/Tab2'));
const meOptions = {
  title: '我的',
  headerShown: true,
  headerTransparent: true,
  headerTitle: '',
  headerLeft: MeHeaderLeft,
  headerRight: MeHeaderRight,
};

/** The bottom tabs without a bar: the home screen is always shown, and Me also opens as a route of its own. */
export const TabScreen = () => (
  <Tab.Navigator tabBar={() => null} screenOptions={{ headerShown: false }}>
    <Tab.Screen name="Tab1" component={Home} options={{ title: '首页' }} />
    <Tab.Screen name="Tab2" component={Me} options={meOptions} />
  </Tab.Navigator>
);
