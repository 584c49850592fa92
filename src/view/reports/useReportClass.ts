import { useLayoutEffect, useState } from 'react';
import { useClassLinks } from '@/api/works/publishClasses';
import type { ReportedWork } from '@/domain/reports/workReports';
import { changeSelectClassId } from '@/store/slices/report';
import { dispatch, useSelector } from '@/store/store';

/** Makes the route's class that of all reports, until the screen closes. Its pages wait for true, or they would ask for another. */
export function useOpensOnClass(classId?: string) {
  const [isOpen, setIsOpen] = useState(false);
  useLayoutEffect(() => {
    if (classId) dispatch(changeSelectClassId(classId));
    setIsOpen(true);
    return () => void dispatch(changeSelectClassId(undefined));
  }, [classId]);
  return isOpen;
}

/** The class that the reports show, and the classes that have the work. */
export function useReportClass({ qbId, isQbOrQbr, periodId }: ReportedWork) {
  const ctchClassId = useSelector(({ report }) => report.selectClassId);
  const links = useClassLinks(qbId, isQbOrQbr, periodId ?? undefined);
  return {
    ctchClassId,
    links,
    /** No default class is on its way. */
    isSettled: !!ctchClassId || (links.isSuccess && links.list.length === 0),
  };
}
