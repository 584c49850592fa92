/*
 * Signs a person in with a mobile number and a password, then asks who that is and returns the
 * account id with the device's token. The realm picks the path of that question, and only a parent
 * is asked for children; with none, `child` stays undefined.
 */
import type { Realm } from '../../school/plain/realm';
import { TestDevice } from '../../school/testDevice';
import type { Person } from './page';

const ownPaths = {
  teacher: '/osmdb/userRest/queryLoginUserByUserId',
  parent: '/xqdb/xquserRest/queryLoginUserByUserId',
};

interface SignedIn extends Pick<Person, 'account' | 'token'> {
  /** A parent's first. */
  child?: string;
}

/** Signs in at the school, as the teachers' or the parents' app does. */
export async function signIn(address: string, realm: Realm, mobile: string): Promise<SignedIn> {
  const device = new TestDevice({ address }, realm);
  await device.signInByPassword(mobile, 'abc123');
  const { id } = await device.get<{ id: string }>(ownPaths[realm]);
  const children = realm === 'parent' ? await device.get<{ id: string }[]>('/xqdb/student/currentXqUserStudents') : [];
  return { account: id, token: device.token, child: children[0]?.id };
}
