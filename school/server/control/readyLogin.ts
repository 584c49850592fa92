import type { Realm } from '../../plain/realm';
import { loginUser } from '../../rules/account/loginUser';
import { isPublicSchool, useOrgan } from '../../rules/account/people';
import { childReply } from '../../rules/classes/studentReply';
import type { School } from '../../school';
import type { OpenSchool } from '../openSchool';

export interface WantedLogin {
  realm: Realm;
  /** By name, mobile number or login name. */
  user: string;
  /** A teacher's school, by name or id; her first beside the public ones when absent. */
  organ?: string;
  /** A parent's child, by name or id; the first when absent. The school is the child's. */
  child?: string;
}

const isCalled = (wanted?: string) => (record: { id: string; name: string }) =>
  wanted === undefined || wanted === record.id || wanted === record.name;

/** A session with school and child chosen, and the records that a device keeps of it. */
export function readyLogin(
  school: School,
  { realm, user, organ: organName, child }: WantedLogin,
  _open: OpenSchool,
  origin: string,
) {
  const { db, sessions } = school;
  const account = db.accounts.first(
    (each) => each.realm === realm && !each.closed && [each.name, each.mobile, each.username].includes(user),
  );
  if (!account) throw new Error(`No ${realm} ${user}`);
  const isOwn = ({ userId }: { userId: string }) => userId === account.id;
  const student = db.guardians
    .where(isOwn)
    .map(({ studentId }) => db.students.get(studentId))
    .find(isCalled(child));
  const organs = db.memberships.where(isOwn).map(({ organId }) => db.organs.get(organId));
  const organ =
    realm === 'parent'
      ? db.organs.find(student?.organId)
      : organs.sort((a, b) => Number(isPublicSchool(a.id)) - Number(isPublicSchool(b.id))).find(isCalled(organName));
  if (!organ) throw new Error(`${user} has no such school or child`);

  const token = sessions.begin(realm, account.id);
  const session = Object.assign(sessions.find(token)!, { studentId: student?.id });
  useOrgan({ school, db, session, account }, organ.id);
  return {
    token,
    user: loginUser({ school, db, session, account, origin }),
    organ: { id: organ.id, organId: organ.id, organDomain: { id: organ.id, name: organ.name } },
    student: student && childReply({ db, origin }, student),
  };
}
