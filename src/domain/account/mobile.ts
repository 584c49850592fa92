/** What a field for a mobile number holds after `text` was typed: phones fill in and copy "+86 139 0000 0001". */
export const typedMobile = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^86(?=1\d{10})/, '')
    .slice(0, 11);
