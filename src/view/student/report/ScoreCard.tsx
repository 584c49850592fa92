/*
 * Draws the top card of a work's report: the child's own score or a word for it, a button in the
 * corner, the full mark, and the class's figures with their table of bands. The parent decides
 * what `score` says; this code only tells a number from a word and picks what stands below. There
 * a node in place of the report comes first, then a note if the report holds no scores, then the
 * figures.
 */
import type { ReactNode } from 'react';
import { ImageBackground, StyleSheet, Text, View } from 'react-native';
import { figure, type Figure } from '@/domain/reports/figure';
import { bandTable, hasScores, type ScoreStatistics } from '@/domain/reports/scoreBands';
import { beingMarked, checkTitles } from '@/domain/works/work';
import { colors } from '@/ui/colors';
import { score_bg } from '@/ui/images';
import { DashLine } from '@/ui/layout/DashLine';
import { StripedTable } from '@/ui/tables/StripedTable';

interface ScoreCardProps {
  /** The child's, or a word in its place. */
  score?: number | string;
  /**
   * While this is false, a numeric score is followed by the title for work being marked. A word
   * never is.
   */
  isFinal: boolean;
  /**
   * Undefined still draws the class's figures, with nothing to fill them. Only a report that is
   * there and holds no scores gives way to the note, and that is shown only with `hasClass`.
   */
  report?: ScoreStatistics;
  /** A paper of the child's own has none. */
  hasClass: boolean;
  /** While the class's figures haven't come: zeros would be taken for them. */
  inPlaceOfReport?: ReactNode;
  button: ReactNode;
}

/**
 * The second entries are keys of ScoreStatistics and must keep its spelling. `as const` keeps them
 * literal, so that `report?.[field]` is checked by the compiler.
 */
const figures = [
  ['最低', 'minSocre'],
  ['平均', 'avgSocre'],
  ['最高', 'maxLocalScore'],
] as const;

const ScoreItem = ({ label, value }: { label: string; value: Figure }) => (
  <View role="group" aria-label={label} style={styles.item}>
    <Text style={styles.label}>
      <Text style={styles.value}>{figure(value)}</Text>分
    </Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

/**
 * Takes an undefined report: each item then hands undefined to `figure`, and `bandTable` gets
 * undefined too.
 */
const ClassFigures = ({ report }: Pick<ScoreCardProps, 'report'>) => (
  <>
    <View style={styles.figures}>
      {figures.map(([label, field]) => (
        <ScoreItem key={field} label={label} value={report?.[field]} />
      ))}
    </View>
    <DashLine color={colors.placeholder} backgroundColor={colors.white} />
    <Text style={styles.heading}>5分段表</Text>
    <StripedTable {...bandTable(report)} />
  </>
);

/** The child's score beside those of its class. */
export const ScoreCard = ({ score, isFinal, report, hasClass, inPlaceOfReport, button }: ScoreCardProps) => (
  <>
    <View style={styles.own}>
      <Text style={[styles.score, typeof score === 'string' && styles.word]}>
        {score}
        {typeof score === 'number' && !isFinal && <Text style={styles.label}> {checkTitles[beingMarked]}</Text>}
      </Text>
      <View style={styles.button}>{button}</View>
      {!inPlaceOfReport && (
        <ImageBackground source={score_bg} style={styles.ribbon}>
          <Text style={styles.full}>满分{figure(report?.totalSocre)}分</Text>
        </ImageBackground>
      )}
    </View>
    {inPlaceOfReport ||
      (report && !hasScores(report) ? (
        hasClass && <Text style={styles.none}>老师批改后显示班级成绩</Text>
      ) : (
        <ClassFigures report={report} />
      ))}
  </>
);

const styles = StyleSheet.create({
  own: { alignItems: 'center' },
  score: { minHeight: 64, fontSize: 52, lineHeight: 64, fontWeight: 'bold', color: colors.primary },
  word: { fontSize: 28 },
  button: { position: 'absolute', top: 0, right: 0 },
  ribbon: { width: 150, height: 34, alignItems: 'center', justifyContent: 'center' },
  full: { fontSize: 15, color: colors.text },
  figures: { flexDirection: 'row' },
  item: { flex: 1, alignItems: 'center', gap: 2 },
  value: { fontSize: 24, fontWeight: 'bold', color: colors.text },
  label: { fontSize: 13, fontWeight: 'normal', color: colors.secondary },
  none: { fontSize: 14, textAlign: 'center', color: colors.secondary },
  heading: { fontSize: 16, fontWeight: 'bold', color: colors.text },
});
