/*
 * Lists, adds, changes and removes the teachers of a school. A teacher is one account, which holds
 * name, number and sex, plus one membership for each school, which holds subjects, grades,
 * editions, status and roles; a change to the account thus shows in other schools too. Adding is
 * open to administrators of the school in use, while changing and deleting take membership ids and
 * test the caller's right in the school that each membership names. Lists run from `staffOf`
 * through `colleague`, which drops hidden numbers before a filter can look at them.
 */
import { settings } from '@/config/build';
import { regMobile } from '@/config/constants';
import type { SignedInCall } from '../../calls/call';
import { Page, type Paged } from '../../calls/paging';
import { editions, grades, pick, subjects } from '../../catalogues/lookups';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Membership } from '../../records/people';
import { leaveSchool } from '../../rules/account/leaving';
import { accountOf, isPublicSchool, join, makeAccount } from '../../rules/account/people';
import { makeOnce } from '../../rules/makeOnce';
import { administers, membershipOf, needAdministrator } from '../../rules/rights';
import { administrator, needing, ofList, teacher, type Endpoints } from '../endpoint';

interface TeacherForm {
  name: string;
  mobile: string;
  sex: number;
  status: number;
  subjectIds: string[];
  gradeIds: string[];
  editionIds: string[];
  organRoleDomainList: { id: string }[];
}

/**
 * A list that the form leaves out becomes empty, so `updateTeacher`, which assigns this result
 * over the membership, clears the stored list instead of keeping it.
 */
const taughtBy = ({
  subjectIds = [],
  gradeIds = [],
  editionIds = [],
  status,
  organRoleDomainList = [],
}: TeacherForm) => ({
  subjectIds,
  gradeIds,
  editionIds,
  status,
  roleIds: organRoleDomainList.map(({ id }) => id),
});

/**
 * `needing(['name'], …)` in the table below has refused a missing name already; without it `trim`
 * would fail here.
 */
function checkForm({ name, mobile }: TeacherForm) {
  if (!name.trim()) throw new Refusal('请输入老师姓名');
  if (!regMobile.test(mobile)) throw new Refusal('请输入正确的手机号');
}

/** Somebody with an account at another school gets a second membership and keeps name and password. */
function addTeacher(form: TeacherForm, call: SignedInCall) {
  const { db, session } = call;
  checkForm(form);
  const known = accountOf(db, 'teacher', form.mobile);
  const organId = session.organId!;
  const { name, mobile, sex } = form;
  makeOnce(call, form, {
    twin: known && membershipOf({ db, account: known }, organId),
    refusal: '该手机号的老师已在本校',
    make() {
      // A known account is taken as it is, so the form's sex is dropped along with its name; what
      // `taughtBy` reads goes into the new membership in either case.
      const account = known ?? makeAccount(db, { realm: 'teacher', name: name.trim(), mobile, sex });
      return join(db, account.id, organId, taughtBy(form));
    },
  });
}

/** The public schools, which take everybody, don't count. */
const hasOtherSchool = ({ db }: SignedInCall, { userId, organId }: Membership) =>
  db.memberships
    .where((entry) => entry.userId === userId)
    .some((entry) => entry.organId !== organId && !isPublicSchool(entry.organId));

function updateTeacher(form: TeacherForm & { id: string }, call: SignedInCall) {
  const { db } = call;
  // The id is that of the membership, not of the account, and the school comes from the
  // membership, which need not be the school in use.
  const membership = db.memberships.get(form.id);
  needAdministrator(call, membership.organId);
  checkForm(form);
  const account = db.accounts.get(membership.userId);
  // Whoever holds the number can sign in, so a bound one is changed by its owner only.
  if (form.mobile !== account.mobile && (regMobile.test(account.mobile) || accountOf(db, 'teacher', form.mobile)))
    throw new Refusal('手机号已被绑定，不能修改');
  // Administrators may correct a name while theirs is the teacher's one school besides public
  // ones. Their own name they may change anyway.
  if (form.name.trim() !== account.name && account.id !== call.account.id && hasOtherSchool(call, membership))
    throw new Refusal('该老师还在其他学校任教，姓名只能由本人修改');
  // Both records are written after the last check, so a refusal leaves membership and account as
  // they were.
  Object.assign(membership, taughtBy(form));
  Object.assign(account, { name: form.name.trim(), mobile: form.mobile, sex: form.sex });
}

/** The school loses the teacher, who keeps the account and every other school. */
function deleteTeachers(rows: { id: string }[], call: SignedInCall) {
  const { db } = call;
  const memberships = rows.map(({ id }) => db.memberships.get(id));
  // A loop of its own, ahead of the one that deletes: if the third row is refused, the first two
  // teachers are still in the school.
  for (const { organId, userId } of memberships) {
    needAdministrator(call, organId);
    if (userId === call.account.id) throw new Refusal('不能删除自己');
  }
  for (const membership of memberships) {
    leaveSchool(db, membership);
    // Without any school nobody can sign in, not even to join the next one.
    const { userId } = membership;
    // Has to follow `leaveSchool`, as the membership just given up would otherwise count as a
    // remaining school.
    if (!db.memberships.first((entry) => entry.userId === userId)) join(db, userId, settings.defaultOrganId);
  }
}

/**
 * Families get memberships as well when they join a class, so the realm is what keeps parents out
 * of the staff.
 */
const staffOf = ({ db }: SignedInCall, organId: string | undefined) =>
  db.memberships.where((entry) => entry.organId === organId && db.accounts.get(entry.userId).realm === 'teacher');

/** Colleagues' numbers are for the school's administrators: others neither see them nor find anybody by them. */
function colleague(call: SignedInCall, { userId, organId }: Membership) {
  const { id, name, mobile, sex } = call.db.accounts.get(userId);
  return { id, name, sex, mobile: administers(call, organId) ? mobile : undefined };
}

/**
 * The two single names come from the first grade and subject picked and are undefined for a
 * teacher who has none.
 */
function staffRow(call: SignedInCall, membership: Membership) {
  const { id, userId, status, gradeIds, subjectIds, editionIds } = membership;
  const gradeDomains = pick(grades, gradeIds);
  const subjectDomains = pick(subjects, subjectIds);
  return {
    id,
    userId,
    status,
    userDomain: colleague(call, membership),
    gradeDomains,
    subjectDomains,
    editionDomains: pick(editions, editionIds),
    primaryGradeName: gradeDomains[0]?.name,
    subjectName: subjectDomains[0]?.name,
  };
}

interface StaffFilter {
  gradeIds?: string[];
  subjectId?: string;
  userDomain?: { mobileLike?: string; name?: string };
}

function findStaff(filter: Paged<StaffFilter>, call: SignedInCall) {
  // Empty defaults let everybody pass, since any text includes ''. For callers who see no numbers
  // a missing one is read as '', so any `mobileLike` with digits finds nobody. Grades need one
  // match only: asking for ['3', '5'] finds a teacher of grade 5 alone.
  const { gradeIds = [], subjectId, userDomain: { mobileLike = '', name = '' } = {} } = filter;
  const rows = staffOf(call, call.session.organId)
    .map((membership) => staffRow(call, membership))
    .filter(
      ({ userDomain, gradeDomains, subjectDomains }) =>
        (userDomain.mobile ?? '').includes(mobileLike) &&
        userDomain.name.includes(name) &&
        (gradeIds.length === 0 || gradeDomains.some(({ id }) => gradeIds.includes(id))) &&
        (!subjectId || subjectDomains.some(({ id }) => id === subjectId)),
    );
  return new Page(rows, filter);
}

export const staff: Endpoints = {
  '/osmdb/userOrganRest/queryOrganOwnUser': teacher(findStaff),
  '/osmdb/userRest/queryOrganUsers': teacher<Paged<{ notIds?: string[]; mobiles?: string[] }>>((filter, call) => {
    // Without `mobiles` the whole staff is listed, but an empty list finds nobody. The ids here
    // are those of accounts, unlike the membership ids in the rows of `findStaff`.
    const { notIds = [], mobiles } = filter;
    const rows = staffOf(call, call.session.organId)
      .map((membership) => colleague(call, membership))
      .filter(({ id, mobile }) => !notIds.includes(id) && (!mobiles || mobiles.some((asked) => asked === mobile)))
      .map(({ id, name, mobile }) => ({ id, name, mobile }));
    return new Page(rows, filter);
  }),
  '/osmdb/userRest/addUser': administrator(needing(['name'], addTeacher)),
  '/osmdb/userOrganRest/updateUserOrganV2': teacher(needing(['name'], updateTeacher)),
  '/osmdb/userOrganRest/deleteUserOrgans': teacher(ofList(deleteTeachers)),
  '/osmdb/organRoleRest/queryOrganOwnOrganRoles': teacher((_, { db, session }) => db.organs.get(session.organId).roles),
  '/osmdb/userOrganRoleRest/queryUserOwnUseOrganRoles': teacher<{ userId: string }>(({ userId }, call) => {
    // The user is looked up in the caller's school in use, so the roles that somebody holds
    // elsewhere are not given out.
    const membership = membershipOf({ db: call.db, account: { id: userId } }, call.session.organId);
    if (!membership) throw forbidden();
    return membership.roleIds.map((organRoleId) => ({ organRoleId }));
  }),
};
