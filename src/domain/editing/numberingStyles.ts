/**
 * Maps the numbering styles picked for headings and for questions to the fields of an import
 * request. The option tables give the labels and codes to choose from, a choice holds those codes
 * by group, and `numberingOf` joins them and adds the typed prefixes where the custom style is
 * picked. The custom code marks a choice on this side and is filtered out of the joined codes.
 */
export const customStyle = 'zidingyi';

// prettier-ignore
export const styleGroups = {
  headings: {
    title: '大标题样式',
    placeholder: '输入标题格式，逗号隔开，如：part1，part2',
    options: [
      { name: '一',     qbtypeId: 'china' },
      { name: '(一）',  qbtypeId: 'braceChinaBrace,bracketChinaBracket' },
      { name: '一）',   qbtypeId: 'chinaBrace,chinaBracket,' },
      { name: '其他',   qbtypeId: 'other' },
      { name: '自定义', qbtypeId: customStyle },
    ],
  },
  questions: {
    title: '小标题样式',
    placeholder: '输入题号格式，逗号隔开，如：part1，part2',
    options: [
      { name: '1',      qbtypeId: 'number' },
      { name: '( 1 )',  qbtypeId: 'braceNumberBrace,bracketNumberBracket,' },
      { name: '1 )',    qbtypeId: 'numberFBrace,numberFBracket,' },
      { name: '1 (',    qbtypeId: 'numberBrace,numberBracket' },
      { name: '( )1',   qbtypeId: 'bracketBracketNumber,braceBraceNumber,' },
      { name: '其他',   qbtypeId: 'other' },
      { name: '自定义', qbtypeId: customStyle },
    ],
  },
};

export type StyleGroup = keyof typeof styleGroups;
export type ChosenStyles = Record<StyleGroup, string[]>;

export const usualStyles: ChosenStyles = { headings: ['china'], questions: ['number'] };

/** How a document numbers its headings and questions, as the server is told. */
export interface Numbering {
  titleUseTypes: string;
  topicContentUseTypes?: string;
  specialTitleUsePrefixs?: string;
  specialtopicUsePrefixs?: string;
}

export function numberingOf(chosen: ChosenStyles, prefixes: Record<StyleGroup, string>): Numbering {
  // Goes by the order of the options, not of the picks. A `qbtypeId` is compared whole, trailing
  // comma included, so a choice must hold it exactly as the table has it.
  const codes = (group: StyleGroup) =>
    styleGroups[group].options
      .map(({ qbtypeId }) => qbtypeId)
      .filter((code) => code !== customStyle && chosen[group].includes(code))
      .join(',');
  // Prefixes typed earlier are left out once the custom style is no longer picked.
  const custom = (group: StyleGroup) => (chosen[group].includes(customStyle) ? prefixes[group] : undefined);
  return {
    titleUseTypes: codes('headings'),
    specialTitleUsePrefixs: custom('headings'),
    specialtopicUsePrefixs: custom('questions'),
    topicContentUseTypes: codes('questions') || undefined,
  };
}

/** Why a document with so many headings and questions can't be taken. */
export function importRefusal(count: number) {
  // Exactly 200 still passes; 201 is refused.
  if (count > 200) return '当前上传题数超过200，请编辑后重新上传';
  return count === 0 ? '未识别到题目，请检查上传文件内容' : undefined;
}
