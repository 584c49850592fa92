/*
 * Keeps the marks that were sent a short while ago and lays them over answers that may lack them,
 * since a read can overtake a save.
 */
import { sentLately } from '@/api/core/sentLately';
import type { BoxesByPage } from '@/domain/marking/boxes';
import type { SavedMark } from '@/domain/marking/savedMark';
import { boxesAfter, marksAfter, type SavedRecord } from '@/domain/marking/savedRecord';
import type { UserMarkDomain } from '@/domain/marking/userMark';

/** What has been saved in each student's boxes. */
export const savedRecords = sentLately<SavedRecord>(({ userOrStudentId, markId }) => `${userOrStudentId} ${markId}`);

/**
 * The student is fixed first; the returned function takes an answer and the time at which it was
 * asked for.
 */
export const boxesWithSaved = (studentId?: string) => (boxes: BoxesByPage, askedAt: number) =>
  boxesAfter(
    boxes,
    savedRecords.missingAt(askedAt).filter(({ userOrStudentId }) => userOrStudentId === studentId),
  );

type Page = Pick<UserMarkDomain, 'userOrStudentId' | 'pageId' | 'paperType'>;
/**
 * A part that is absent joins as empty text, so two records that both lack it still match.
 */
const nameOf = ({ userOrStudentId, pageId, paperType }: Page) => [userOrStudentId, pageId, paperType].join(' ');

export const marksWithSaved = (page: Page) => (marks: SavedMark[], askedAt: number) =>
  marksAfter(
    marks,
    savedRecords.missingAt(askedAt).filter((record) => nameOf(record) === nameOf(page)),
  );
