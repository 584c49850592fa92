import { queryOwnOneQbrClassDetailsPath, updateQbAndClassV2sPath } from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { fetchPostQuery } from '@/api/core/usePostQuery';
import { write } from '@/api/core/write';
import {
  readClassLinks,
  type ClassLink,
  type LinkCheck,
  type QbAndClassesUpdate,
  type WorkKeys,
} from '@/domain/works/publishing';
import type { ClassPublication } from '@/domain/works/work';
import { checkClassLinksPath, classPublicationsPath, publishingKeys } from './workKeys';

type WorkArgs = [qbId?: string, isQbOrQbr?: number, periodId?: string];

const classLinks = ({ qbId, isQbOrQbr, periodId }: WorkKeys) => ({
  path: queryOwnOneQbrClassDetailsPath,
  params: periodId ? { qbId: periodId, isQbOrQbr: 3 } : { qbId, isQbOrQbr },
  enabled: !!qbId,
});

/** The classes that a work, or one period of a teaching aid, is published to. */
export const useClassLinks = readRows<ClassLink, [...WorkArgs, staleTime?: number]>(
  (qbId, isQbOrQbr, periodId, staleTime) => ({
    ...classLinks({ qbId, isQbOrQbr, periodId }),
    isBackground: true,
    staleTime,
  }),
);

/** Only the list. */
export const useShowPublishClasses = (...work: Parameters<typeof useClassLinks>) => useClassLinks(...work).list;

/** The same, read anew behind a loading toast. */
export const useShowPublishClassData = read<ClassLink[], WorkArgs>((qbId, isQbOrQbr, periodId) => ({
  isList: true,
  ...classLinks({ qbId, isQbOrQbr, periodId }),
  staleTime: 0,
}));

/** The same for code outside a screen; an answer of the last seconds will do. */
export const fetchClassLinks = async (work: WorkKeys, isBackground = false) =>
  (await fetchPostQuery<ClassLink[]>({ ...classLinks(work), isList: true, isBackground, staleTime: 5000 })) ?? [];

const useFreshLinks = read<ClassLink[], [WorkKeys]>((work) => ({
  isList: true,
  ...classLinks(work),
  isBackground: true,
  staleTime: 0,
}));

const useLinkChecks = read<LinkCheck[], [links: ClassLink[]]>((links) => ({
  path: checkClassLinksPath,
  isList: true,
  params: links.map(({ id }) => ({ id })),
  isBackground: true,
  enabled: links.length > 0,
}));

/** A work's class links, and which of them can't be removed. */
export function useCheckOneQbrClassToDels(...[qbId, isQbOrQbr, periodId]: WorkArgs) {
  const links = useFreshLinks({ qbId, isQbOrQbr, periodId });
  // What an earlier visit left in the cache may have been changed since, on this device or another.
  const hasLinks = links.isFetchedAfterMount && links.isSuccess;
  const list = (hasLinks && links.data) || [];
  const checks = useLinkChecks(list);
  return {
    ...readClassLinks(list, checks.data ?? []),
    hasLinks,
    linksRead: { ...links, isLoading: !hasLinks && !links.isError },
    /** The check has answered for these links. */
    isChecked: checks.isSuccess && !checks.isFetching,
    isError: links.isError || checks.isError,
    /** Repeats the read that failed. */
    retry: () => void [links, checks].find(({ isError }) => isError)?.refetch(),
  };
}

/** What these classes have been given. */
export const useClassPublishData = read<ClassPublication[], [classIds: string[]]>((classIds) => ({
  isList: true,
  path: classPublicationsPath,
  params: { classIds },
  isBackground: true,
  enabled: classIds.length > 0,
}));

/** Publishes a work. `isFirst` tells a first publication from a change of its classes. */
export const useUpdateQbAndClassesMutation = write<QbAndClassesUpdate & { isFirst?: boolean }>({
  path: updateQbAndClassV2sPath,
  loading: '正在处理',
  body: ({ isFirst: _, ...update }) => update,
  success: (_, { isFirst }) => (isFirst ? '发布成功' : '修改成功'),
  refresh: publishingKeys,
});
