/**
 * Blanks tokens, passwords and verification codes in any text that is to be logged, shown or uploaded: JSON (also JSON
 * inside JSON texts), form-encoded bodies and the websocket address, which ends with the token.
 */
const secretNames = 'authorization|\\w*password\\w*|\\w*token|smsCode|inviteCode|\\w*MsgCode|code|init\\w+Msg';
const blank = '***';

/**
 * A JSON text inside others has backslashes before its quotation marks, as many as group 2 holds. Marks that belong to a
 * value have twice as many and one more; a backslash of the value stands as twice as many and two. A value may be cut off.
 */
const backslashes = '(?:\\2\\2\\\\\\\\)*';
const value = `\\2"(?:[^"\\\\]|\\\\+(?!["\\\\])|${backslashes}\\2\\2\\\\")*(?:${backslashes}\\2"|$)`;
const jsonField = new RegExp(`((\\\\{0,31})"(?:${secretNames})\\2"\\s*:\\s*)(?:${value}|[\\w.-]+)`, 'gi');
const formField = new RegExp(`(^|[&?\\s"])((?:${secretNames})=)[^&\\s"]*`, 'gi');
const socketAddress = /(\/wsMessage\/)[^\s"?]+/g;
/** A one-tap login sends the operator's token where a mobile number stands otherwise. */
const longMobile = /(mobile(?:=|\\*"\s*:\s*\\*"))[^&\s"\\]{20,}/gi;

export const redact = (text: string) =>
  text
    .replace(jsonField, `$1$2"${blank}$2"`)
    .replace(formField, `$1$2${blank}`)
    .replace(socketAddress, `$1${blank}`)
    .replace(longMobile, `$1${blank}`);
