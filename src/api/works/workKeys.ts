import { RecentlyWorkKey } from '@/api/core/keys';
import { queryOwnOneQbrClassDetailsPath, queryOwnQuestionRegroupsPath } from '@/api/core/paths';
import { fetchQueryPathKey } from '@/domain/text/text';

/** Every list of own works. */
export const ownWorksKey = fetchQueryPathKey(queryOwnQuestionRegroupsPath);
/** The periods of a teaching aid. */
export const period_list_data_key = 'period_list_data_key';
/** The classes that a work is published to, and whether they can be removed. */
export const classLinksKey = fetchQueryPathKey(queryOwnOneQbrClassDetailsPath);
/** The works that some classes have been given. */
export const classPublicationsKey = 'queryClassesQbrClassDetails';

/** All that changes when a work is published or deleted. */
export const publishingKeys = [ownWorksKey, period_list_data_key, RecentlyWorkKey, classLinksKey, classPublicationsKey];
