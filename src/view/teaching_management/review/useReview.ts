/*
 * Gives a screen the current copy of a record and a manager's two actions on it, marking its
 * quality and appraising it. A districtId from useSchoolIndex picks the district's fields and its
 * absence the school's, so the choice means something only once isReady is true. Newer copies come
 * from the list that useSharedRecords puts into the store.
 */
import { useEffect, useState } from 'react';
import { updateOpenCourseV3 } from '@/api/research/records';
import { Classify } from '@/domain/research/appraisal';
import type { OpenCourse } from '@/domain/research/openCourse';
import { Toast } from '@/popup/Toast';
import { useLoginUserInfo } from '@/store/loginState';
import { appraiseTeacher } from '@/view/smart_teaching/appraisal/appraiseTeacher';
import { useSchoolIndex, useTempListData } from '../filters/managementFilters';

/**
 * In the viewed and quality fields 0 means yes and 1 means no.
 */
const levels = {
  school: { classify: Classify.school, viewed: 'isAdminRead', quality: 'isShareAdmin' },
  district: { classify: Classify.district, viewed: 'isLeadRead', quality: 'isShareLead' },
} as const;

/** What a manager does with a record, at her level. Nothing is written until her own set has told which that is. */
export function useReview(item: OpenCourse) {
  const { id } = item;
  const { districtId, isKnown: isReady } = useSchoolIndex();
  const { classify, viewed, quality } = districtId ? levels.district : levels.school;
  const appraiserId = useLoginUserInfo()?.id ?? '';
  const [shared] = useTempListData();
  const [record, setRecord] = useState(item);
  const fresh = shared?.find((each) => each.id === id);
  // Setting state while rendering is allowed by React only under a condition that ends. Here the
  // next render finds fresh equal to record and stops. If the record drops out of the shared list,
  // the last copy stays.
  if (fresh && fresh !== record) setRecord(fresh);

  // Without the check, a district's manager would at first pass for a school's, as districtId is
  // still missing, and isAdminRead would be written for her.
  useEffect(() => {
    if (isReady) updateOpenCourseV3.start({ id, [viewed]: 0 });
  }, [isReady, id, viewed]);

  const [written, setWritten] = useState<boolean>();
  // Once a toggle has succeeded, written outranks the record. The ?? keeps a written false, where
  // || would fall back to the record: from a stored 0, the toggle posts 1, and written becomes
  // false although the copy may still say 0.
  const isQuality = written ?? record[quality] === 0;
  function marked() {
    setWritten(!isQuality);
    Toast.success(isQuality ? '取消成功' : '设置成功');
  }
  return {
    record,
    isReady,
    isQuality,
    toggleQuality: () => updateOpenCourseV3.start({ id, [quality]: isQuality ? 1 : 0 }, { then: marked }),
    appraise: () =>
      appraiseTeacher({
        item: record,
        pageList: record.maskPageDomains ?? [],
        courseId: id,
        appraiserId,
        classify,
        organId: districtId,
      }),
  };
}
