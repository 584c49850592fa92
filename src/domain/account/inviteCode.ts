const length = 4;

/** A school's invitation code is a number to the server and four digits to people. */
export const inviteCodeText = (code: number) => String(code).padStart(length, '0');

export const isInviteCode = (text: string) => /^\d{4}$/.test(text);
