import type { ReportedWork } from '@/domain/reports/workReports';

export interface ReportPageProps {
  work: ReportedWork;
  /** A hidden page draws nothing, but goes on reading. */
  isShown: boolean;
}
