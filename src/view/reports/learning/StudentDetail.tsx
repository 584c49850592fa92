/*
 * Charts a student's deviation from the class average over his works. The student comes with the
 * navigation params, pagesOfWorks splits his works into pages, and chips numbered from 1 switch
 * between them when there is more than one. The chart is keyed by page, so each switch mounts a
 * new one.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { pagesOfWorks } from '@/domain/reports/studentHistory';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { DelayChart } from '@/ui/charts/DelayChart';
import { VerticalLinePage } from '@/ui/charts/VerticalLinePage';
import { ChipRow } from '@/ui/chips/ChipRow';
import { column } from '@/ui/layout/column';
import { reportStyles } from '../reportStyles';

/**
 * Works that need no scrolling: a page of 5 stands still, one of 6 scrolls.
 */
const fittingWorks = 5;

/** How far a student lay from his class's average, work by work. */
export default function StudentDetail() {
  const { item } = useParams('StudentDetail');
  // Names start at 1 while the index starts at 0, so chip "2" shows pages[1].
  const pages = useMemo(
    () => pagesOfWorks(item.work).map((works, place) => ({ name: String(place + 1), works })),
    [item],
  );
  const [index, setIndex] = useState(0);
  // Without works there may be no page at all, and the chart then gets empty lists.
  const works = pages[index]?.works ?? [];
  useNavHeader(item.studentName);
  return (
    <View style={reportStyles.page}>
      <View style={[column.list, reportStyles.full]}>
        <Text style={[reportStyles.grey, styles.caption]}>班级均分离差历次变化图</Text>
        {pages.length > 1 && (
          <ChipRow
            look="plainBox"
            items={pages}
            isSelected={(_, place) => place === index}
            onPress={(_, place) => setIndex(place)}
          />
        )}
        <DelayChart scrollEnabled={works.length > fittingWorks} horizontal={false}>
          <VerticalLinePage
            key={index}
            series={works.map(({ value }) => value)}
            categories={works.map(({ name }) => name)}
            otherData={works}
          />
        </DelayChart>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ caption: { paddingVertical: 14, fontSize: 14, textAlign: 'center' } });
