/** The ids with this one chosen last, or without it when it was chosen. */
export const toggled = <T>(ids: T[], id: T) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]);
