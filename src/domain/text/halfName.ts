/** A name for those who may have nothing to do with its bearer: enough to recognise whom one knows. */
export const halfName = (name = '') => [...name].map((character, place) => (place === 0 ? character : '*')).join('');

/** Whole for whoever bears the same name. */
export const nameShownTo = (ownName: string | undefined, name = '') => (name === ownName ? name : halfName(name));
