/** People in messages to those who may have nothing to do with them: enough to recognise whom one knows. */
export const halfName = (name = '') => name.slice(0, 1) + '*'.repeat(Math.max(0, name.length - 1));
export const halfNumber = (mobile: string) => mobile.replace(/^(\d{3})\d{4}/, '$1****');
