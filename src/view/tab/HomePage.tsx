/*
 * Frames a home page: the caller's top bar and the network notice stay fixed, while banners,
 * prompts, functions and the caller's children scroll beneath them. Pulling down invalidates the
 * queries named in refreshed. The spinner is never held on by this page, because refreshing is
 * constantly false, so progress has to show in the content itself.
 */
import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { packageRecord } from '@/config/build';
import { RefreshControl } from '@/platform/input/RefreshControl';
import { NetInfo } from '@/service/initApp/NetInfo';
import { Bander } from '@/service/notices/Bander';
import { PenLinkStatus } from '@/service/pen/PenLinkStatus';
import { invalidate } from '@/store/queryClient';
import { colors } from '@/ui/colors';
import { me_images } from '@/ui/images';
import { HomeTopFun } from './HomeTopFun';
import { MenusFailure } from './MenusFailure';
import { StuUploadPromp } from './StuUploadPromp';

/** Place of the school's announcements by branded build. */
const bannerTypes: Record<string, number> = { xqteacher: 70, xq: 10 };
/**
 * Taken when nativeType has no entry above: xqteacher gives 70, xq gives 10, and any other build
 * 60.
 */
const otherBanners = 60;

interface HomePageProps {
  top: ReactNode;
  /** Read again when the page is pulled down. */
  refreshed: string[];
  /** The recent works. */
  children: ReactNode;
}

/** What the home pages of both clients have in common. */
export const HomePage = ({ top, refreshed, children }: HomePageProps) => (
  <View style={styles.page}>
    <Image source={me_images[0]} style={styles.sky} />
    {top}
    <NetInfo />
    <ScrollView
      showsVerticalScrollIndicator={false}
      refreshControl={<RefreshControl refreshing={false} onRefresh={() => invalidate(...refreshed)} />}
    >
      <Bander type={bannerTypes[packageRecord.nativeType] ?? otherBanners} />
      <StuUploadPromp />
      <MenusFailure />
      <HomeTopFun />
      {children}
    </ScrollView>
    <PenLinkStatus />
  </View>
);

/**
 * The sky is out of the layout and rendered first, so the rest of the page is drawn over it
 * without being pushed down.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  sky: { position: 'absolute', width: '100%', height: 260 },
});
