import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';
import { TabView } from '@/ui/layout/TabView';
import { reportStyles } from './reportStyles';

/** A screen of reports, whose titles share the width of a bar that continues the header. */
export const ReportTabs = (tabs: ComponentProps<typeof TabView>) => (
  <View style={reportStyles.page}>
    <TabView flexCount={tabs.data.length} tabbarContainerStyle={styles.bar} {...tabs} />
  </View>
);

const styles = StyleSheet.create({ bar: { backgroundColor: colors.page } });
