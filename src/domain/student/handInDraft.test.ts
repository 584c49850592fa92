/*
 * Checks what remains of an unsent hand-in when a newer reply from the school arrives. A draft is
 * first put beside one sheet to learn its answers and pages, then beside another, and the choices
 * and photos left are compared. The two are judged apart, so a case can lose one and keep the
 * other.
 */
import { asSent, besideSheet, emptyDraft, type Draft } from './handInDraft';
import type { AnswerSheet } from './submission';

let signatures = 0;

/** Two questions with these stored answers, and stored pages, whose addresses are signed anew each time. */
const sheet = (answers: string[], pages: string[] = [], remark?: string): AnswerSheet => ({
  qbrPhotoDomains: pages.map((photoUrl) => ({ id: photoUrl, photoUrl: `${photoUrl}?Signature=${++signatures}` })),
  detailList: [
    {
      allTotalScore: 5,
      questionBankTopicDomains: answers.map((selectAnswer, id) => ({
        id: String(id),
        topicId: 't',
        qbTypeId: 102,
        optionCount: 4,
        selectAnswer,
        ...(id === 0 && remark && { studentFlawSweeperDomain: { remark } }),
      })),
    },
  ],
});
const photo = (name: string, photoUrl?: string) => ({ path: name, name, mime: 'image/jpeg', size: 1, photoUrl });

/**
 * `known` comes from the spread: the answers {0: 'A', 1: 'A'} and the page 'old'. Photo 1 already
 * has an address, photo 2 has none.
 */
const begun: Draft = {
  ...besideSheet(emptyDraft, sheet(['A', 'A'], ['old'])),
  choices: { 0: 'B', 1: 'C' },
  photos: [photo('1', 'sent'), photo('2')],
};

// A locked or deleted question is absent from the stored answers, so it can't contradict the known
// ones. After the lost reply, B and C match what `asSent` noted and the page 'sent' matches photo
// 1 by address, which leaves photo 2.
it.each<[string, Draft, AnswerSheet, choices: number, photos: string[]]>([
  ['stands while nothing has changed', begun, sheet(['A', 'A'], ['old']), 2, ['1', '2']],
  ['stands when a page was deleted', begun, sheet(['A', 'A']), 2, ['1', '2']],
  ['stands when the pen has written an answer', begun, sheet(['D', 'A'], ['old'], 'autoPenPoint'), 2, ['1', '2']],
  ['stands when a question was deleted', begun, sheet(['A'], ['old']), 2, ['1', '2']],
  ["gives way to another's answers", begun, sheet(['A', 'D'], ['old']), 0, ['1', '2']],
  ["gives way to another's pages", begun, sheet(['A', 'A'], ['old', 'his']), 2, []],
  [
    'goes on from its own hand-in, whose reply was lost',
    { ...asSent(begun, sheet(['A', 'A'], ['old'])), choices: { 0: 'B', 1: 'D' } },
    sheet(['B', 'C'], ['old', 'sent']),
    2,
    ['2'],
  ],
])('a draft %s', (_, draft, now, choices, photos) => {
  const left = besideSheet(draft, now);
  expect(Object.keys(left.choices)).toHaveLength(choices);
  expect(left.photos.map(({ path }) => path)).toEqual(photos);
  // The result must already know this sheet, so the same reply arriving again takes nothing more
  // away.
  expect(besideSheet(left, now)).toEqual(left);
});
