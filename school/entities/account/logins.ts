/*
 * Signs people in by a code sent to their number or by password, and serves the captcha steps
 * around sending that code. Each way in is built per realm and ends in begin, which opens a
 * session and gives its token to the caller. Sending and proving must name the same purpose, the
 * realm followed by 'login'. Signing in by number can also create the account: a parent needs no
 * more than the proven number, a teacher an invitation or a free pen as well.
 */
import { settings } from '@/config/build';
import { regMobile } from '@/config/constants';
import type { PtvDomain } from '@/domain/account/captcha';
import type { Call } from '../../calls/call';
import type { Realm } from '../../plain/realm';
import { Refusal } from '../../plain/refusal';
import type { Account } from '../../records/people';
import { invitationTo } from '../../rules/account/invitations';
import { decodePassword, isPassword } from '../../rules/account/passwords';
import { accountOf, join, makeAccount } from '../../rules/account/people';
import { givePen } from '../../rules/pens/penHolders';
import { needing, open, type Endpoints } from '../endpoint';

/**
 * The code tells the client at which step the number was unknown: 221010 comes from signing in,
 * 221066 from asking for a code.
 */
const unknownNumber = (errCode: number) => new Refusal('该手机号未注册', errCode, '当前手机号未注册，请先注册后再登录');

interface SmsLogin {
  /** In place of a number it may be the operator's token, which proves a number by itself. */
  mobile: string;
  smsCode?: string;
  name?: string;
  organId?: string;
  inviteCode?: string;
  /** Of the invitation that was scanned. */
  qrcodeId?: string;
  /** Of the pen with which somebody registers. */
  mac?: string;
}

/**
 * Callers must go on with the returned number and not with form.mobile, which without a code may
 * hold a token instead of a number.
 */
function provenNumber({ school }: Call, realm: Realm, { mobile, smsCode }: SmsLogin): string {
  if (!smsCode) return school.codes.operatorNumber(mobile);
  school.codes.prove(`${realm} login`, mobile, smsCode);
  return mobile;
}

/**
 * Undefined when no school is named. Otherwise the school's id is added to what invitationTo
 * gives, because teacherOf needs both for the joining.
 */
const invitationIn = ({ organId, inviteCode, qrcodeId }: SmsLogin, call: Call) =>
  organId ? { organId, ...invitationTo(organId, { inviteCode, qrCode: qrcodeId }, call) } : undefined;

/** A teacher's number is known, or comes with the invitation of a school or with a free pen. */
function teacherOf(call: Call, mobile: string, form: SmsLogin, invitation: ReturnType<typeof invitationIn>): Account {
  const { db } = call;
  const known = accountOf(db, 'teacher', mobile);
  // The app asks whoever has no real name yet for it.
  const name = form.name?.trim() || `老师${mobile.slice(-4)}`;
  // Comes before the return of a known teacher, so that somebody who already has an account still
  // joins the school that invited her.
  if (invitation) {
    const account = known ?? makeAccount(db, { realm: 'teacher', name, mobile });
    join(db, account.id, invitation.organId, invitation);
    return account;
  }
  if (known) return known;
  const pen = db.pens.find(form.mac);
  // The pen is judged before anything is made, so a refused number leaves no account behind. A pen
  // that already has a holder registers nobody.
  if (!pen || pen.holderId) throw unknownNumber(221010);
  const account = makeAccount(db, { realm: 'teacher', name, mobile });
  // No school has invited her on this path, so she starts in the default one.
  join(db, account.id, settings.defaultOrganId);
  givePen(call, pen, account.id);
  return account;
}

function parentOf(call: Call, mobile: string): Account {
  const known = accountOf(call.db, 'parent', mobile);
  if (known) return known;
  // The last four digits make the first name: a number ending in 5678 becomes 家长5678.
  const account = makeAccount(call.db, { realm: 'parent', name: `家长${mobile.slice(-4)}`, mobile });
  join(call.db, account.id, settings.defaultOrganId);
  return account;
}

function begin({ school, giveToken }: Call, { realm, id }: Account) {
  giveToken(school.sessions.begin(realm, id));
}

const smsLogin = (realm: Realm) =>
  open<SmsLogin>((form, call) => {
    // Asked first: the proof uses the code up, and a mistyped invitation must not cost it.
    const invitation = realm === 'teacher' ? invitationIn(form, call) : undefined;
    // The number is proven before teacherOf or parentOf runs, since both may create an account for
    // it.
    const mobile = provenNumber(call, realm, form);
    begin(call, realm === 'teacher' ? teacherOf(call, mobile, form, invitation) : parentOf(call, mobile));
  });

const passwordLogin = (realm: Realm) =>
  open<{ username: string; password: string }>(({ username, password }, call) => {
    // The one field takes a username or a mobile number. Closed accounts are passed over and so
    // look like unknown ones.
    const account = call.db.accounts.first(
      (each) => each.realm === realm && !each.closed && (each.username === username || each.mobile === username),
    );
    // An undecodable password, an unknown account and a wrong password end in the same refusal, so
    // the reply does not tell which it was.
    const text = decodePassword(password);
    if (!account || text === undefined || !isPassword(text, account.password))
      throw new Refusal('账号或密码错误', 221012);
    begin(call, account);
  });

interface CodeRequest {
  mobile: string;
  /** The solved captcha. */
  ptvDomain?: { id?: string };
  isRegister?: boolean;
}

const sendLoginCode = (realm: Realm) =>
  open<CodeRequest>(({ mobile, ptvDomain, isRegister }, call) => {
    if (!regMobile.test(mobile)) throw new Refusal('请输入正确的手机号');
    // Only an explicit false asks for a known number. With true, or with the field left out, an
    // unknown number gets a code too, as somebody new needs one to register.
    if (isRegister === false && !accountOf(call.db, realm, mobile)) throw unknownNumber(221066);
    // Its result is not used, so it can stop the sending only by throwing; it has to stay before
    // send.
    call.school.captchas.check(call.school.codes, mobile, ptvDomain?.id);
    call.school.codes.send(`${realm} login`, mobile);
    return true;
  });

const isCaptchaNeeded = open<{ mobile: string }>(({ mobile }, { school }) =>
  school.captchas.isNeeded(school.codes, mobile),
);

export const logins: Endpoints = {
  '/smsLogin': smsLogin('teacher'),
  '/xqsmsLogin': smsLogin('parent'),
  '/upwLogin': passwordLogin('teacher'),
  '/xqupwLogin': passwordLogin('parent'),
  '/getTmSmsCode': sendLoginCode('teacher'),
  '/getXqSmsCode': sendLoginCode('parent'),
  '/isSmsCaptcha': isCaptchaNeeded,
  '/isXqSmsCaptcha': isCaptchaNeeded,
  '/osmdb/ptvRest/getOnePtv': open((_, { school, origin }) => school.captchas.draw(origin)),
  '/osmdb/ptvRest/checkPtvV2': open<PtvDomain>(
    needing(['ptvWordDomains'], ({ id, ptvWordDomains }, { school }) => school.captchas.solve(id, ptvWordDomains)),
  ),
};
