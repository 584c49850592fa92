/** A name as on an identity card: Chinese characters alone, and no title. */
export const isRealName = (name: string) => /^[\u4e00-\u9fa5]+$/.test(name) && !name.includes('老师');
