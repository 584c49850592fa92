/** People in messages to those who may have nothing to do with them: enough to recognise whom one knows. */
export const halfName = (name = '') => [...name].map((character, place) => (place === 0 ? character : '*')).join('');
export const halfNumber = (mobile: string) => mobile.replace(/^(\d{3})\d{4}/, '$1****');
