/*
 * Shows the grade report and exports it as a PDF. The button sets isExporting; once the query is
 * no longer loading, PdfCopy mounts a second GradePage, waits for its charts and passes its frame
 * to createPdf. When that settles, onDone clears the flag and the copy is gone.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FootButton } from '@/ui/buttons/FootButton';
import { roomPerCategory } from '@/ui/charts/chartSettings';
import { DelayChart } from '@/ui/charts/DelayChart';
import { column, useColumnWidth } from '@/ui/layout/column';
import { reportStyles } from '../reportStyles';
import { createPdf } from './createPdf';
import { GradePage } from './GradePage';
import { useGradeReport, type GradeReportState } from './useGradeReport';

export function GradeReport() {
  const report = useGradeReport();
  const [isExporting, setIsExporting] = useState(false);
  // An error with earlier data still present doesn't count, since there is something to export.
  const hasFailed = report.query.isError && !report.query.data;
  // Set during rendering, so React renders again at once. The check of isExporting keeps this from
  // looping.
  if (isExporting && hasFailed) setIsExporting(false);
  return (
    <View style={styles.clipped}>
      {isExporting && !report.query.isLoading && <PdfCopy report={report} onDone={() => setIsExporting(false)} />}
      <ScrollView style={reportStyles.page} contentContainerStyle={column.list}>
        <GradePage report={report} />
        <FootButton title="导出PDF" enabled={!hasFailed} loading={isExporting} onPress={() => setIsExporting(true)} />
      </ScrollView>
    </View>
  );
}

/** The page once more, hidden behind the real one and as wide as its charts; it is captured when they are drawn. */
function PdfCopy({ report, onDone }: { report: GradeReportState; onDone: () => void }) {
  const frame = useRef<View>(null);
  // A ref, because it must change at once and without a render: a second onDrawn then starts no
  // second PDF.
  const hasBegun = useRef(false);
  // 20 categories need 20 * roomPerCategory + 32, the 32 being the page's padding of 16 on both
  // sides. A narrower result gives way to the column's width.
  const width = Math.max(useColumnWidth('list'), report.charts.categories.length * roomPerCategory + 32);
  function capture() {
    if (hasBegun.current) return;
    hasBegun.current = true;
    void createPdf(frame).finally(onDone);
  }
  return (
    <View aria-hidden style={[styles.behind, { width }]}>
      <DelayChart whole ref={frame} onDrawn={capture}>
        <View style={{ width }}>
          <GradePage report={report} whole />
        </View>
      </DelayChart>
    </View>
  );
}

/**
 * The copy may be wider than the screen, so the outer box clips it.
 */
const styles = StyleSheet.create({
  clipped: { flex: 1, overflow: 'hidden' },
  behind: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
