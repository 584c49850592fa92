/** `qbTypeId` travels as a number or as its decimal text; both name the same type. */
export type QbTypeId = number | string;

export const QbType = {
  judge: 104,
  single: 102,
  double: 117,
  multiple: 103,
  fillIn: 101,
  worked: 107,
  calculation: 106,
  fiveOfSeven: 120,
  other: 99,
} as const;

interface QuestionType {
  id: number;
  name: string;
  /** What a new question of the type starts with. */
  optionCount: number;
  /** How many options an answer may hold; none: the type is subjective. */
  picks?: number;
}

// prettier-ignore
export const questionTypes: QuestionType[] = [
  { id: QbType.judge,       name: '判断题', optionCount: 2, picks: 1 },
  { id: QbType.single,      name: '单选题', optionCount: 4, picks: 1 },
  { id: QbType.double,      name: '双选题', optionCount: 4, picks: 2 },
  { id: QbType.multiple,    name: '不定项', optionCount: 4, picks: Infinity },
  { id: QbType.fillIn,      name: '填空题', optionCount: 2 },
  { id: QbType.worked,      name: '解答题', optionCount: 2 },
  { id: QbType.calculation, name: '计算题', optionCount: 2 },
  { id: QbType.fiveOfSeven, name: '七选五', optionCount: 7, picks: 1 },
  { id: QbType.other,       name: '其他',   optionCount: 2 },
];

export const isType = (qbTypeId: QbTypeId | undefined, type: QbTypeId) => Number(qbTypeId) === Number(type);

/** Nothing for a type that only a subject's own list has. */
export const questionTypeOf = (qbTypeId?: QbTypeId) => questionTypes.find(({ id }) => isType(qbTypeId, id));

/** Answered with option marks. */
export const isObjective = (qbTypeId?: QbTypeId) => questionTypeOf(qbTypeId)?.picks !== undefined;

/** Answered in writing: on a card it has a score in place of options. */
export const isWritten = (qbTypeId?: QbTypeId) =>
  questionTypes.some(({ id, picks }) => isType(qbTypeId, id) && picks === undefined);

/** Answered with letters; only these types have an option count to choose. */
export const hasLetters = (qbTypeId?: QbTypeId) => isObjective(qbTypeId) && !isType(qbTypeId, QbType.judge);

export const defaultOptionCount = (qbTypeId?: QbTypeId) => questionTypeOf(qbTypeId)?.optionCount ?? 2;

export const optionCountRange = { min: 2, max: 7 };

/** The type under which a card's question is published: seven options make it "七选五". */
export const publishedType = (qbTypeId: QbTypeId, optionCount?: number) =>
  isObjective(qbTypeId) && optionCount === 7 ? QbType.fiveOfSeven : qbTypeId;

/** What a section of an answer card can be; the teacher may rename the last. */
export const cardTypes = questionTypes
  .filter(({ id }) => id !== QbType.fiveOfSeven)
  .map(({ id, name }) => ({ qbtypeId: String(id), name: id === QbType.other ? '自定义' : name }));

/** For the question editor, where no subject brings a list of its own. */
export const editorTypes = questionTypes.map(({ id, name }) => ({ id: String(id), name }));
