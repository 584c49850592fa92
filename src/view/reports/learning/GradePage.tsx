/*
 * Draws the grade report: a switch between the current and the past reports, the chosen work, and
 * three bar charts for deviation from the average, score bands and rank bands. All data comes in
 * through the report prop, which lets the screen and the PDF copy draw the same state. Taps go out
 * by dispatching to the store or by opening a sheet.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { figure } from '@/domain/reports/figure';
import { hasNoDeviation } from '@/domain/reports/gradeCharts';
import { changeLevelIndex } from '@/store/slices/learnReport';
import { dispatch } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { ChartBlock, NoData, type ChartBlockProps } from '@/ui/charts/ChartBlock';
import { Segments } from '@/ui/chips/Segments';
import { colors } from '@/ui/colors';
import { edit } from '@/ui/images';
import { reportStyles } from '../reportStyles';
import { ChoiceLine } from './ChoiceLine';
import { chooseScore } from './ChooseScore';
import { LearnClassList } from './LearnClassList';
import type { GradeReportState } from './useGradeReport';
import { chooseWork, chooseWorkSingle } from './WorkChooser';

interface GradePageProps {
  /**
   * Made once by the caller, so that two copies of the page cannot differ.
   */
  report: GradeReportState;
  /** For the PDF: the charts come at once, and don't scroll. */
  whole?: boolean;
}

/** All of the grade report that goes into its PDF. */
export function GradePage({ report, whole }: GradePageProps) {
  // isHistory picks the hint, the sheet for choosing works (several or a single one) and whether
  // the class chips may show. The chips also need a chosen class.
  const { isHistory, workNames, followed, charts, ofWork, filterInfo } = report;
  const { minScore, maxScore, minRank, maxRank } = filterInfo;
  // Goes into the heading and into the sentence that replaces the chart when there is no
  // deviation. The heading leaves it out when it is exactly 0.
  const average = figure(ofWork.classesAllScoreAvg);
  // Common to the three charts. It is spread before a block's own props, so the rank chart's delay
  // of 1000 replaces the 500 given here.
  const block = { whole, query: report.query, categories: charts.categories, delay: 500 };
  return (
    <View style={styles.page}>
      <Segments
        titles={['当次报告 ', '历次报告']}
        index={Number(isHistory)}
        onPress={(level) => dispatch(changeLevelIndex(level))}
      />
      <Text style={[reportStyles.grey, styles.hint]}>
        {isHistory ? '查看某一个班级的历次作业数据报告' : '查看某一份作业的年级数据报告'}
      </Text>
      <ChoiceLine whole={whole} text={workNames} onPress={isHistory ? chooseWork : chooseWorkSingle} />
      {isHistory && followed.chosen && <LearnClassList {...followed} />}
      <Block
        {...block}
        title="年级均分离差"
        color={colors.primary}
        series={charts.deviations}
        detail={average !== 0 && <Text style={styles.average}>{`年级均分${average}分`}</Text>}
        caption="年级均分离差对比图＝班级均分－年级均分"
        instead={hasNoDeviation(ofWork) ? `所有班级的平均分与年级均分一致都是${average}分，没有离差` : undefined}
      />
      <Block
        {...block}
        title="分数段人数"
        color="#FF5B00"
        series={charts.scoreCounts}
        detail={<Band text={`（${minScore}分-${maxScore}分）`} label="设置分数段" />}
      />
      <Block
        {...block}
        title="名次段人数"
        color="#1FB750"
        series={charts.rankCounts}
        delay={1000}
        detail={<Band text={`（${minRank}名-${maxRank}名）`} label="设置名次段" />}
      />
    </View>
  );
}

/**
 * The limits of a band and a button to change them. Both bands open the same sheet, which edits
 * scores and ranks together. The fragment adds no box, so text and button stand directly in the
 * heading's row.
 */
const Band = ({ text, label }: { text: string; label: string }) => (
  <>
    <Text style={reportStyles.grey}>{text}</Text>
    <ButtonImage
      source={edit}
      accessibilityLabel={label}
      style={styles.icon}
      containerStyle={styles.edit}
      onPress={chooseScore}
    />
  </>
);

interface BlockProps extends ChartBlockProps {
  /**
   * Stands between title and scale in the heading; a false value leaves the place empty.
   */
  detail: ReactNode;
  /**
   * A line between heading and chart, skipped when it is missing or empty.
   */
  caption?: string;
  /** Said in place of the chart. */
  instead?: string;
}

/**
 * A heading with a color key above a chart. Its own three props are taken out and the rest goes to
 * ChartBlock untouched; color and title are read from that rest, so the key matches the color the
 * chart is given.
 */
function Block({ detail, caption, instead, ...bars }: BlockProps) {
  return (
    <>
      <View style={styles.heading}>
        <View style={[styles.key, { backgroundColor: bars.color }]} />
        <Text style={styles.title}>{bars.title}</Text>
        {detail}
        <Text style={[reportStyles.grey, styles.scale]}>百分制</Text>
      </View>
      {!!caption && <Text style={reportStyles.grey}>{caption}</Text>}
      {instead ? <NoData emptyTitle={instead} /> : <ChartBlock {...bars} />}
    </>
  );
}

/**
 * The padding of 16 on either side is part of the width that the PDF copy is given.
 */
const styles = StyleSheet.create({
  page: { padding: 16 },
  hint: { marginTop: 12 },
  heading: { height: 44, marginTop: 8, flexDirection: 'row', alignItems: 'center' },
  key: { width: 10, height: 10, marginRight: 8 },
  title: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  average: { ...reportStyles.grey, marginLeft: 10 },
  edit: { width: 32, height: 44 },
  icon: { width: 16, height: 16 },
  scale: { marginLeft: 'auto' },
});
