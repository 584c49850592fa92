import { RecentlyWorkKey } from '@/api/core/keys';
import {
  queryOneQbClassBbbStudentV2sPath,
  queryOwnOneQbrClassDetailsPath,
  queryOwnQuestionRegroupsPath,
  queryOwnSfsToNeatenPath,
} from '@/api/core/paths';
import { reportKeys } from '@/api/reports/reportKeys';

/** The periods of a teaching aid. */
export const period_list_data_key = 'period_list_data_key';

export const checkClassLinksPath = '/qbms/qbrClassRest/checkOneQbrClassToDelApps';
export const classPublicationsPath = '/qbms/qbrClassRest/queryClassesQbrClassDetails';

/** All that tells who has handed a work in, whose is marked and what was wrong. */
export const workStateKeys = [
  queryOwnQuestionRegroupsPath,
  period_list_data_key,
  RecentlyWorkKey,
  queryOneQbClassBbbStudentV2sPath,
  queryOwnSfsToNeatenPath,
  ...reportKeys,
];

/** All that changes when a work is published or deleted; answer cards are among the own works. */
export const publishingKeys = [
  queryOwnQuestionRegroupsPath,
  period_list_data_key,
  RecentlyWorkKey,
  queryOwnOneQbrClassDetailsPath,
  checkClassLinksPath,
  classPublicationsPath,
];
