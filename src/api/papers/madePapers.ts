import { postAPI } from '@/api/core/client';
import { addOwnQbtRedisToDbPath, checkAndGetReelCountsPath, queryOwnQbtRedis } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { makeForClassesOnce } from '@/api/works/makeForClassesOnce';
import { publishingKeys } from '@/api/works/workKeys';
import type { BasketScope } from '@/domain/papers/basket';
import { MakeType, reelsRequest, type PaperOptions } from '@/domain/papers/paperOptions';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { handlerQbrClassSet, partTerms } from '@/domain/works/publishing';
import { screeningOf } from '@/domain/works/screening';
import { popToTop } from '@/nav/navigation';
import { documentOf, paperOfBasket } from './paperOfBasket';

export type MadePaper = Partial<PaperDocument> | null;

/** With `isPreview` 0 no paper is kept, and the basket stays. */
export type PaperRequest = BasketScope & { outFuseSet: string; isPreview?: number };

const refresh = [...publishingKeys, queryOwnQbtRedis];

/** For the screens that make a teacher's paper: turns the basket into one. */
export const useAddOwnQbtRedisToDbMutation = write<PaperRequest, MadePaper>({
  path: addOwnQbtRedisToDbPath,
  post: paperOfBasket,
  loading: '正在处理',
  refresh: ({ isPreview }) => (isPreview === 0 ? [] : refresh),
});

const publishes = { loading: '正在处理', success: '出卷成功', refresh, moves: popToTop };

/** Gives a made paper to classes, with the settings that it was made with. */
export const useAddClassStudentsUnifyReelsMutation = write<{ id: string; ctchClassIds: string[] }>({
  ...publishes,
  path: '/qbms/qbRest/addClassStudentsUnifyReels',
});

const layeredPath = '/qbms/qbRest/addClassStudentsLayeredReels';
const individualPath = '/qbms/qbRest/addClassStudentsIdiReels';

/** Makes and gives out a paper for each layer or, by its `makeType`, for each student. */
export const useClassStudentsReelsMutation = write<PaperOptions, MadePaper | MadePaper[]>({
  ...publishes,
  path: layeredPath,
  post(options) {
    const { customName: _, ctchClassIds, ...settings } = options;
    const { terms, rest: screening } = partTerms(settings);
    const path = options.makeType === MakeType.individual ? individualPath : layeredPath;
    return makeForClassesOnce<MadePaper | MadePaper[]>({
      of: screening,
      makeType: options.makeType,
      sets: ctchClassIds.map((classId) => handlerQbrClassSet({ ...terms, isPublish: 1 }, classId, true)),
      async make(classIds) {
        const asked = { ...options, ctchClassIds: classIds };
        // Those that an earlier try gave nothing may have no wrong questions.
        const isRest = classIds.length < ctchClassIds.length;
        if (isRest && !Number(await postAPI(checkAndGetReelCountsPath, screeningOf(asked)))) return null;
        return postAPI(path, reelsRequest(asked));
      },
      takeUp: (papers) => papers.map(documentOf),
    });
  },
});
