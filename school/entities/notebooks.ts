/*
 * Counts the notebook records the calling teacher owns and answers the other request with an empty
 * object.
 */
import { teacher, type Endpoints } from '../server/endpoint';

export const notebooks: Endpoints = {
  '/qbms/userHwRest/queryOwnBTHwCounts': teacher(
    (_, { db, account }) => db.notebooks.where(({ ownerId }) => ownerId === account.id).length,
  ),
  '/qbms/kbSetRest/queryOwnKbSetBTV2': teacher(() => ({})),
};
