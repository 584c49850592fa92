import type { Caller } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import type { Publication, Work } from '../../records/works';
import { isFamily } from '../caller';
import { openClass } from '../rights';
import { openPublications, openWork, ownPublications } from '../works/access';
import type { WorkKeys } from '../works/whichWork';

export interface ReportRequest extends WorkKeys {
  /** None: all classes whose results the caller may read. */
  ctchClassIds?: string[] | null;
}

export interface Scope {
  work: Work;
  publications: Publication[];
}

/** The work and the classes that a report is about; for a family always the child's own class. */
export function scopeOf(call: Caller, request: ReportRequest): Scope {
  const work = openWork(call, request);
  if (isFamily(call)) return { work, publications: ownPublications(call, work) };
  const open = openPublications(call, work);
  const { ctchClassIds: asked } = request;
  if (!asked?.length) {
    // Every teacher may read a period's questions, but not what other classes made of them.
    if (open.length === 0 && call.db.publications.of(work.id).length > 0) throw forbidden();
    return { work, publications: open };
  }
  for (const id of asked) if (!open.some(({ classId }) => classId === id)) openClass(call, id);
  return { work, publications: open.filter(({ classId }) => asked.includes(classId)) };
}
