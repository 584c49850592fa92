import { addXquserDayVisitPath, appId } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { useLoginUserOrgan } from '@/store/loginState';

const oneDay = 86400000;

const useDayVisit = read<unknown, [organId?: string]>((organId = '') => ({
  path: addXquserDayVisitPath,
  params: { appId },
  key: [`useAddDayVisit${organId}`],
  isBackground: true,
  staleTime: oneDay,
}));

/** Counts the day's visit; as a read that stays fresh for a day it goes out once a day, user and school. */
export const useAddDayVisit = () => useDayVisit(useLoginUserOrgan()?.organId);
