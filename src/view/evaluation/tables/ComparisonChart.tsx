/*
 * Draws ready-made bars that the route carries, without a read of its own. The tab index picks the
 * entry of seriesTotal, so tabs and seriesTotal must have the same order. The classes are the same
 * under every tab, so each series has to follow their order too.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { ChartBlock } from '@/ui/charts/ChartBlock';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { TabView } from '@/ui/layout/TabView';

/** A grade's classes side by side, one section at a time. */
export default function ComparisonChart() {
  const { title, tabs, seriesTotal, classes } = useParams('ComparisonChart');
  useNavHeader(title);
  return (
    <View style={styles.page}>
      <TabView
        data={tabs}
        tabbarRightWidth={40}
        onlyCurrent
        renderScene={(index) => (
          <ScrollView contentContainerStyle={styles.chart}>
            <ChartBlock title="分数" series={seriesTotal[index]} categories={classes} />
          </ScrollView>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  chart: { ...column.list, padding: 16 },
});
