/**
 * Blanks tokens, passwords and verification codes in any text that is to be logged, shown or uploaded: JSON (also JSON
 * inside JSON texts), form-encoded bodies and the websocket address, which ends with the token.
 */
const secretNames = 'authorization|\\w*password\\w*|\\w*token|smsCode|\\w*MsgCode|code|init\\w+Msg';
const blank = '***';

const jsonField = new RegExp(`(\\\\*"(?:${secretNames})\\\\*"\\s*:\\s*)(?:\\\\*"(?:[^"\\\\]|\\\\[^"])*\\\\*"|[\\w.-]+)`, 'gi');
const formField = new RegExp(`(^|[&?\\s"])((?:${secretNames})=)[^&\\s"]*`, 'gi');
const socketAddress = /(\/wsMessage\/)[^\s"?]+/g;
/** A one-tap login sends the operator's token where a mobile number stands otherwise. */
const longMobile = /(mobile(?:=|\\*"\s*:\s*\\*"))[^&\s"\\]{20,}/gi;

export const redact = (text: string) =>
  text
    .replace(jsonField, `$1"${blank}"`)
    .replace(formField, `$1$2${blank}`)
    .replace(socketAddress, `$1${blank}`)
    .replace(longMobile, `$1${blank}`);
