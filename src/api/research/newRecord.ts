import { hashKey } from '@tanstack/react-query';
import { postAPI } from '@/api/core/client';
import { listOf } from '@/api/core/listOf';
import { once } from '@/api/core/once';
import {
  addOpenCourseV3Path,
  queryOcSfDetailsPath,
  queryOpenCourseDetailV3sPath,
  updateOpenCourseV3Path,
} from '@/api/core/paths';
import { write } from '@/api/core/write';
import { LinkKind, RecordKind, type NamedPages, type OcSf, type OpenCourse } from '@/domain/research/openCourse';
import type { newRecordOf } from '@/domain/research/recordForms';
import { saveLinks } from './links';
import { candidatesPath, useMergeOpenCourseMutation } from './recordPages';

type NewRecord = ReturnType<typeof newRecordOf> & {
  /** Records whose pages go into it. */
  mergeOpenCourseIds?: string[];
  /** Of a preparation: its courses. */
  ocSfDomains?: { otherId: string }[];
};

/** Lists go by date: a lesson stands among those of its own time. */
const neighboursOf = ({ type, userId, startTime }: NewRecord) => ({
  type,
  userId,
  beginStartTime: startTime,
  endStartTime: startTime,
});

async function newest(pageSize: number, tries: NewRecord[]) {
  const filters = new Map(tries.map(neighboursOf).map((filter) => [hashKey([filter]), filter]));
  const lists = [...filters.values()].map((filter) =>
    postAPI<OpenCourse[] | null>(queryOpenCourseDetailV3sPath, { ...filter, pageNumber: 1, pageSize }),
  );
  return (await Promise.all(lists)).flat();
}

/** Gives a record what its form says by now. */
async function change(id: string, record: NewRecord) {
  const { type, tempName, organId, isUser, mergeOpenCourseIds = [], ocSfDomains = [], ...fields } = record;
  await postAPI(updateOpenCourseV3Path, { id, ...fields });
  if (mergeOpenCourseIds.length > 0) {
    // Those that went into it at once are no longer there.
    const others = listOf<NamedPages>(await postAPI(candidatesPath, { type, id })).map((other) => other.id);
    const added = mergeOpenCourseIds.filter((other) => others.includes(other));
    if (added.length > 0) await useMergeOpenCourseMutation.send({ id, mergeOpenCourseIds: added });
  }
  if (type === RecordKind.preparation) {
    const links = listOf<OcSf>(await postAPI(queryOcSfDetailsPath, { openCourseId: id, type: LinkKind.course }));
    const courses = ocSfDomains.map(({ otherId }) => otherId);
    await saveLinks(id, LinkKind.course, links, courses);
  }
}

/** Creates a record. Sent again from the same open `form` after a lost reply, it is that record, corrected. */
export const addOpenCourseV3 = write<{ form: string; record: NewRecord }>({
  path: addOpenCourseV3Path,
  loading: '正在处理',
  success: '创建成功',
  post: ({ form, record }) =>
    once({
      asked: [{ of: form, sent: record }],
      newest,
      isIt: ({ name }: OpenCourse, tried) => name === tried.name,
      make: () => postAPI<unknown>(addOpenCourseV3Path, record),
      takeUp: ([made], isChanged) => (isChanged ? change(made!.id, record) : undefined),
    }),
  refresh: [queryOpenCourseDetailV3sPath],
});
