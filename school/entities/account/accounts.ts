/*
 * Lets people look after their own account: profile, password, e-mail address and mobile number,
 * with lookups of whether a number is taken. Most operations exist once per realm, so perClient
 * calls one endpoint factory for each and puts the results under the teacher's and the parent's
 * path. Password and e-mail change in two calls: the first sends a code for a purpose such as
 * 'teacher password', the second proves it for the same purpose and only then writes to the
 * account of the call.
 */
import { regMobile, regPassword } from '@/config/constants';
import type { SignedInCall } from '../../calls/call';
import type { Realm } from '../../plain/realm';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Account } from '../../records/people';
import { closeAccount } from '../../rules/account/leaving';
import { loginUser } from '../../rules/account/loginUser';
import { hashPassword } from '../../rules/account/passwords';
import { accountOf } from '../../rules/account/people';
import { addressOf, ownUpload } from '../../rules/uploads';
import { open, parent, signedIn, teacher, type Endpoint, type Endpoints } from '../endpoint';

/**
 * Lets a realm held in a variable pick the wrapper: bothRealms['parent'](handler) is
 * parent(handler).
 */
const bothRealms = { teacher, parent };

/** The two clients call other operations for the same step. */
const perClient = (paths: Record<Realm, string>, endpoint: (realm: Realm) => Endpoint): Endpoints => ({
  [paths.teacher]: endpoint('teacher'),
  [paths.parent]: endpoint('parent'),
});

/**
 * The picture travels as a full address, while the account holds a portrait from which addressOf
 * builds one, so the two are compared only after that step.
 */
type Profile = Partial<Pick<Account, 'name' | 'sex'>> & { id?: string; headPortraitUrl?: string; status?: number };

/**
 * The checks come before the first assignment, so a refused request leaves the account as it was.
 */
function updateOwnUser({ id, name, sex, headPortraitUrl, status }: Profile, call: SignedInCall) {
  const { db, account, school } = call;
  if (id && id !== account.id) throw forbidden();
  // Closing ends the request here: a name or picture sent along with status 1 is not stored.
  if (status === 1) return closeAccount(school, account);
  // A name left out is fine and keeps the old one; one made of blanks is refused.
  if (name !== undefined && !name.trim()) throw new Refusal('请输入姓名');
  // Everybody who is shown this person fetches it: an address elsewhere would learn of them all.
  const isNew = !!headPortraitUrl && headPortraitUrl !== addressOf(call, account.portrait);
  // A client may send the whole profile back: the present address, an empty one or none keeps the
  // stored portrait, and only a different address has to pass ownUpload.
  const portrait = isNew ? ownUpload(call, headPortraitUrl) : account.portrait;
  if (isNew && !portrait) throw new Refusal('头像无效，请重新上传');
  account.name = name?.trim() ?? account.name;
  account.sex = sex ?? account.sex;
  account.portrait = portrait;
  // The picture of a student's own account is the one that his teachers and the rankings show.
  const student = account.username && db.students.first(({ username }) => username === account.username);
  // Limited to parent accounts, so that a teacher whose username equals a student's does not
  // change that student's picture.
  if (student && account.realm === 'parent') student.portrait = portrait;
}

/**
 * Letters of any script, digits, and everything else. The patterns do not overlap, so one
 * character counts for one kind only.
 */
const kinds = [/\p{L}/u, /\d/, /[^\p{L}\d]/u];

function checkPassword(password: string) {
  // 'abc123' matches two kinds and passes, 'abcdef' matches one and fails. The shared regPassword
  // has to match as well.
  const isMixed = kinds.filter((kind) => kind.test(password)).length >= 2;
  if (!regPassword.test(password) || !isMixed) throw new Refusal('密码需为6-20位，且至少包含字母、数字、符号2种元素');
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
      // The code goes to the number on the account; the one in the request only has to agree with
      // it.
      if (mobile !== account.mobile) throw forbidden('只能向本账号绑定的手机号发送验证码');
      school.codes.send(`${realm} password`, mobile);
    }),
  ),
  ...perClient(
    { teacher: '/osmdb/userRest/initOwnOemUserPassword', parent: '/xqdb/xquserRest/initOwnXquserPassword' },
    (realm) =>
      bothRealms[realm]<{ password: string; initOemPasswordMsg?: string; initXqPasswordMsg?: string }>(
        ({ password, initOemPasswordMsg, initXqPasswordMsg }, { account, school, session }) => {
          // Checked before the proof, which uses the code up, so that after a refused password the
          // same code still serves.
          checkPassword(password);
          // The two clients send the code under different field names, and whichever is present
          // counts. The purpose has to match the one used for sending.
          school.codes.prove(`${realm} password`, account.mobile, initOemPasswordMsg ?? initXqPasswordMsg, session);
          account.password = hashPassword(password);
        },
      ),
  ),

  ...perClient({ teacher: '/getInitOemEmailCode', parent: '/getInitXqEmailCode' }, (realm) =>
    bothRealms[realm]<{ email: string }>(({ email }, { school }) => school.codes.send(`${realm} email`, email)),
  ),
  ...perClient({ teacher: '/osmdb/userRest/initOwnOemEmail', parent: '/xqdb/xquserRest/initOwnXqemail' }, (realm) =>
    bothRealms[realm]<{ email: string; initOemEmailMsg?: string; initXqEmailMsg?: string }>(
      ({ email, initOemEmailMsg, initXqEmailMsg }, { account, school, session }) => {
        // The address proved here is the one stored next; keep them the same value, or an address
        // nobody has proved gets into the account.
        school.codes.prove(`${realm} email`, email, initOemEmailMsg ?? initXqEmailMsg, session);
        account.email = email;
      },
    ),
  ),

  ...perClient(
    { teacher: '/osmdb/userRest/queryUserByMobile', parent: '/xqdb/xquserRest/bindingExistXquserByMobile' },
    (realm) =>
      open<{ mobile: string }>(
        ({ mobile }, { db, school }) => accountOf(db, realm, mobile) !== undefined || (school.isAnother ? {} : false),
      ),
  ),
  // Whose number it is, is nobody else's business.
  '/xqdb/xquserRest/queryXquserByMobile': parent<{ mobile: string }>(
    ({ mobile }, { db }) => accountOf(db, 'parent', mobile) !== undefined,
  ),
  '/xqdb/xquserRest/setXqUserMobile': signedIn<{ mobile: string; smsCode: string }>(({ mobile, smsCode }, call) => {
    // Serves whoever is signed in, so the realm is taken from the account and not from the path.
    const { account, school } = call;
    if (!regMobile.test(mobile)) throw new Refusal('请输入正确的手机号');
    // Asked again after a lost reply.
    if (account.mobile === mobile) return;
    // Searched in the caller's own realm: a teacher and a parent may have the same number. It
    // stands before the proof so that a taken number does not use up the code.
    if (accountOf(call.db, account.realm, mobile)) throw new Refusal('手机号已被绑定');
    // The purpose is that of signing in, so the code is one that the login code operations send to
    // the new number.
    school.codes.prove(`${account.realm} login`, mobile, smsCode);
    account.mobile = mobile;
  }),
};
