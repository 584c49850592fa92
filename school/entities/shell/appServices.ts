/*
 * Answers what the apps ask around their actual work: banners, menus, upgrade notices, visit and
 * log reports, feedback and a small cache per account. Most replies are fixed or worked out from
 * the request; the cache is the one thing written here, and it lives on the account object.
 */
import type { Call } from '../../calls/call';
import { functionLists } from '../../catalogues/functionLists';
import type { Realm } from '../../plain/realm';
import { open, signedIn, type Endpoints } from '../endpoint';

/**
 * The href uses the place in the full list, so hiding a function doesn't renumber the others: of
 * a, b, c without b, c still ends in 2. If the school isn't found, nothing is hidden.
 */
const functionsOf =
  (realm: Realm) =>
  ({ organId }: { organId?: string }, { db }: Call) =>
    functionLists[realm]
      .filter((name) => !db.organs.find(organId)?.withoutFunctions.includes(name))
      .map((name) => ({ name, href: `/${realm}/${functionLists[realm].indexOf(name)}` }));

/** Each client and brand has banners of its own; the last leads to a video. */
const bannersOf = ({ type }: { type: number }, { origin }: Call) =>
  [0, 1, 2].map((index) => ({
    id: `${type}-${index}`,
    imageUrl: `${origin}/banners/${type}-${index}.svg`,
    ...(index === 2 && { videoUrl: `${origin}/banners/lesson.mp4` }),
  }));

export const appServices: Endpoints = {
  '/osmdb/imageVideoRest/queryEffectiveImageVideosByOrganId': signedIn(bannersOf),
  '/osmdb/upgrade/queryAppApis': open((_, { origin }) => ({ apis: [origin.slice(origin.indexOf('//'))] })),
  // No maintenance is announced, which is a reply without data.
  '/osmdb/upgrade/queryUpgrade': open(() => undefined),
  '/osmdb/appVersionRest/appUpgradeByAppIdMarketTypeVersion': open(() => ({
    appUpgrade: false,
    auditVersionStr: '0.0.0',
  })),
  '/osmdb/appMenuRest/queryTeacherAppMenus': open(functionsOf('teacher')),
  '/osmdb/appMenuRest/queryStuAppMenus': open(functionsOf('parent')),
  '/xqdb/xquserDayVisitRest/addXquserDayVisit': signedIn(() => true),
  '/osmdb/appLog/addAppLog': signedIn(() => true),
  '/osmdb/feedbackRest/addOwnFeedback': signedIn(() => true),
  '/osmdb/wsRest/queryOwnWsIsPush': signedIn((_, { account }) => ({ isPush: account.isPush ?? 0 })),
  '/osmdb/wsRest/queryUserCache': signedIn<{ userCacheKey: string }>(
    ({ userCacheKey }, { account }) => account.cache?.get(userCacheKey) ?? null,
  ),
  '/osmdb/wsRest/addUserCache': signedIn<{ userCacheKey: string; userCacheJson: object }>(
    ({ userCacheKey, userCacheJson }, { account }) => {
      // The map is made on the first write; until then, and for unknown keys, queryUserCache
      // replies null.
      account.cache ??= new Map();
      account.cache.set(userCacheKey, userCacheJson);
    },
  ),
};
