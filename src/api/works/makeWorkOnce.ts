import { postAPI } from '@/api/core/client';
import { once } from '@/api/core/once';
import { queryOwnQuestionRegroupsPath } from '@/api/core/paths';
import { UserType } from '@/domain/account/user';
import type { Work } from '@/domain/works/work';
import { isTeacher } from '@/platform/appType';

/** The newest own works or, with `isCard` 0, answer cards. */
export const newestWorks = (pageSize: number, isCard = 1) =>
  postAPI(queryOwnQuestionRegroupsPath, {
    makeUserType: isTeacher() ? UserType.teacher : UserType.student,
    isCard,
    pageNumber: 1,
    pageSize,
  });

interface WorkMaking<Sent, Reply> {
  of: unknown;
  sent: Sent;
  /** What must hold beside the name. */
  isIt?: (work: Work) => boolean | Promise<boolean>;
  make: () => Promise<Reply>;
  takeUp: (made: Work[]) => Reply | Promise<Reply>;
}

/** As `once`, for an own work or paper that no class gets yet. */
export const makeWorkOnce = <Sent extends { name?: string }, Reply>({
  of,
  sent,
  isIt = () => true,
  ...making
}: WorkMaking<Sent, Reply>) =>
  once<Work, Sent, Reply>({
    ...making,
    asked: [{ of, sent }],
    newest: (pageSize) => newestWorks(pageSize),
    isIt(work, { name }) {
      const sent = name?.trim();
      // Without a name it has got one from the school.
      return (!sent || work.name === sent) && isIt(work);
    },
  });
