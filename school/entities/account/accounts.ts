import { regMobile, regPassword } from '@/config/constants';
import type { Account } from '../../records/people';
import { invitationTo } from '../../rules/account/invitations';
import { hashPassword } from '../../rules/account/passwords';
import { accountOf, join } from '../../rules/account/people';
import { membershipOf } from '../../rules/rights';
import { loginUser } from '../../rules/views';
import {
  open,
  parent,
  signedIn,
  teacher,
  type Endpoint,
  type Endpoints,
  type SignedInCall,
} from '../../server/endpoint';
import { forbidden, Refusal } from '../../server/refusal';
import type { Realm } from '../../server/session';

const bothRealms = { teacher, parent };

/** The two clients call other operations for the same step. */
const perClient = (paths: Record<Realm, string>, endpoint: (realm: Realm) => Endpoint): Endpoints => ({
  [paths.teacher]: endpoint('teacher'),
  [paths.parent]: endpoint('parent'),
});

type Profile = Partial<Pick<Account, 'name' | 'sex' | 'headPortraitUrl'>> & { id?: string; status?: number };

function updateOwnUser({ id, name, sex, headPortraitUrl, status }: Profile, { account, school }: SignedInCall) {
  if (id && id !== account.id) throw forbidden();
  if (name !== undefined && !name.trim()) throw new Refusal('请输入姓名');
  account.name = name?.trim() ?? account.name;
  account.sex = sex ?? account.sex;
  account.headPortraitUrl = headPortraitUrl ?? account.headPortraitUrl;
  if (status === 1) {
    account.closed = true;
    school.sessions.endAllOf(account.id);
    school.sockets.closeAll(account.id);
  }
}

const kinds = [/\p{L}/u, /\d/, /[^\p{L}\d]/u];

function checkPassword(password: string) {
  const isMixed = kinds.filter((kind) => kind.test(password)).length >= 2;
  if (!regPassword.test(password) || !isMixed) throw new Refusal('密码需为6-20位，且至少包含字母、数字、符号2种元素');
}

interface Taught {
  subjectIds: string[];
  gradeIds: string[];
  editionIds: string[];
}

/** A list that the request leaves out stays as it is. */
const changed = (before: Taught, { subjectIds, gradeIds, editionIds }: Partial<Taught>): Taught => ({
  subjectIds: subjectIds ?? before.subjectIds,
  gradeIds: gradeIds ?? before.gradeIds,
  editionIds: editionIds ?? before.editionIds,
});

interface RegistrationChoices extends Taught {
  organId: string;
  classId?: string;
  isHeaderTeacher?: boolean;
}

function changeTaught(taught: Taught, call: SignedInCall) {
  const membership = membershipOf(call, call.session.organId);
  if (!membership) throw forbidden();
  Object.assign(membership, changed(membership, taught));
}

export const accounts: Endpoints = {
  ...perClient(
    { teacher: '/osmdb/userRest/queryLoginUserByUserId', parent: '/xqdb/xquserRest/queryLoginUserByUserId' },
    (realm) => bothRealms[realm]((_, call) => loginUser(call)),
  ),
  ...perClient({ teacher: '/osmdb/userRest/updateOwnUser', parent: '/xqdb/xquserRest/updateOwnXquser' }, (realm) =>
    bothRealms[realm](updateOwnUser),
  ),

  ...perClient({ teacher: '/getInitOemPasswordSmsCode', parent: '/getInitXqPasswordSmsCode' }, (realm) =>
    bothRealms[realm]<{ mobile: string }>(({ mobile }, { account, school }) => {
      if (mobile !== account.mobile) throw forbidden('只能向本账号绑定的手机号发送验证码');
      school.codes.send(`${realm} password`, mobile);
    }),
  ),
  ...perClient(
    { teacher: '/osmdb/userRest/initOwnOemUserPassword', parent: '/xqdb/xquserRest/initOwnXquserPassword' },
    (realm) =>
      bothRealms[realm]<{ password: string; initOemPasswordMsg?: string; initXqPasswordMsg?: string }>(
        ({ password, initOemPasswordMsg, initXqPasswordMsg }, { account, school }) => {
          checkPassword(password);
          school.codes.prove(`${realm} password`, account.mobile, initOemPasswordMsg ?? initXqPasswordMsg);
          account.password = hashPassword(password);
        },
      ),
  ),

  ...perClient({ teacher: '/getInitOemEmailCode', parent: '/getInitXqEmailCode' }, (realm) =>
    bothRealms[realm]<{ email: string }>(({ email }, { school }) => school.codes.send(`${realm} email`, email)),
  ),
  ...perClient({ teacher: '/osmdb/userRest/initOwnOemEmail', parent: '/xqdb/xquserRest/initOwnXqemail' }, (realm) =>
    bothRealms[realm]<{ email: string; initOemEmailMsg?: string; initXqEmailMsg?: string }>(
      ({ email, initOemEmailMsg, initXqEmailMsg }, { account, school }) => {
        school.codes.prove(`${realm} email`, email, initOemEmailMsg ?? initXqEmailMsg);
        account.email = email;
      },
    ),
  ),

  ...perClient(
    { teacher: '/osmdb/userRest/queryUserByMobile', parent: '/xqdb/xquserRest/bindingExistXquserByMobile' },
    (realm) => open<{ mobile: string }>(({ mobile }, call) => accountOf(call.db, realm, mobile) !== undefined),
  ),
  // Whose number it is, is nobody else's business.
  '/xqdb/xquserRest/queryXquserByMobile': parent<{ mobile: string }>(
    ({ mobile }, { db }) => accountOf(db, 'parent', mobile) !== undefined,
  ),
  '/xqdb/xquserRest/setXqUserMobile': signedIn<{ mobile: string; smsCode: string }>(({ mobile, smsCode }, call) => {
    const { account, school } = call;
    if (!regMobile.test(mobile)) throw new Refusal('请输入正确的手机号');
    if (accountOf(call.db, account.realm, mobile)) throw new Refusal('手机号已被绑定');
    school.codes.prove(`${account.realm} login`, mobile, smsCode);
    account.mobile = mobile;
  }),

  '/osmdb/userReg/addUserReg': teacher<{ organId: string; mobile: string; inviteCode?: string; qrCode?: string }>(
    ({ organId, mobile, inviteCode, qrCode }, call) => {
      if (mobile !== call.account.mobile) throw forbidden();
      if (membershipOf(call, organId)) throw new Refusal('您已加入该学校');
      join(call.db, call.account.id, organId, invitationTo(organId, { inviteCode, qrCode }, call));
    },
  ),
  '/osmdb/userOrganPrimary/setUserOrganPrimaries': teacher<RegistrationChoices>(
    ({ organId, classId, isHeaderTeacher, ...taught }, call) => {
      const membership = membershipOf(call, organId);
      if (!membership) throw forbidden();
      // Later on only an administrator gives classes.
      if (classId && !membership.mayChooseClass) throw forbidden();
      Object.assign(membership, changed(membership, taught), { mayChooseClass: false });
      const organClass = call.db.classes.find(classId);
      if (organClass?.organId !== organId) return;
      organClass.chosenBy.push(call.account.id);
      if (isHeaderTeacher) organClass.headTeacherId ??= call.account.id;
    },
  ),
  '/osmdb/userOrganPrimary/updateGradeEditionSubject': teacher(changeTaught),
  '/osmdb/userOrganRoleDetail/updateGradeEditionSubject': teacher(changeTaught),
};
