import { useTeacherAllClass } from '@/api/classes/classes';
import { queryOwnQuestionRegroupsPath, queryOwnUserPeriodQbsV2Path, queryOwnUserQbsV2Path } from '@/api/core/paths';
import { read, readPages } from '@/api/core/read';
import type { Work } from '@/domain/works/work';

/** Only works that pens can write on. */
const penWrite = { isPenWrite: 0 };

/** The lists are read anew when the teacher has more or fewer classes. */
function useClassKey(): number[] {
  const classes = useTeacherAllClass();
  return classes ? [classes.length] : [];
}

const useWorks = readPages<Work, [qrType: number, key: number[]]>((qrType, key) => ({
  path: queryOwnQuestionRegroupsPath,
  params: { makeUserType: 2, isCard: 1, qrType, ...penWrite },
  key,
}));
/** The teacher's own works of a kind. */
export const useWorkListData = (qrType: number) => useWorks(qrType, useClassKey());

interface TeachingAid {
  questionBankId: string;
  questionBankDomain?: { id: string; name: string };
}
const useAids = read<TeachingAid[], [key: number[]]>((key) => ({
  path: queryOwnUserQbsV2Path,
  params: penWrite,
  key,
  isBackground: true,
}));
export const useQueryOwnUserQbsV2 = () => useAids(useClassKey());

/** The periods of a teaching aid, as the first entry's `userPeriodDomains`. */
export const useUserPeriodQbs = read<{ userPeriodDomains?: Work[] }[], [questionBankId?: string]>((questionBankId) => ({
  path: queryOwnUserPeriodQbsV2Path,
  params: { ...penWrite, questionBankId },
  isBackground: true,
  enabled: !!questionBankId,
}));
