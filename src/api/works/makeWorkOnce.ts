import { postAPI } from '@/api/core/client';
import { once } from '@/api/core/once';
import { queryOwnQuestionRegroupsPath } from '@/api/core/paths';
import { UserType } from '@/domain/account/user';
import type { Work } from '@/domain/works/work';
import { isTeacher } from '@/platform/appType';

interface WorkMaking<Sent, Reply> {
  of: unknown;
  sent: Sent;
  /** 0: an answer card. */
  isCard?: number;
  /** Several come of it, whose names begin with the one that was sent. */
  isLayered?: boolean;
  /** What must hold beside the name. */
  isIt?: (work: Work) => boolean | Promise<boolean>;
  make: () => Promise<Reply>;
  takeUp: (made: Work[], isChanged: boolean) => Reply | Promise<Reply>;
}

/** As `once`, for an own work or paper. */
export const makeWorkOnce = <Sent extends { name?: string }, Reply>({
  isCard = 1,
  isLayered = false,
  isIt = () => true,
  ...making
}: WorkMaking<Sent, Reply>) =>
  once<Work, Sent, Reply>({
    ...making,
    newest: (pageSize) =>
      postAPI(queryOwnQuestionRegroupsPath, {
        makeUserType: isTeacher() ? UserType.teacher : UserType.student,
        isCard,
        pageNumber: 1,
        pageSize,
      }),
    isIt(work, { name }) {
      const sent = name?.trim();
      // Without a name it has got one from the school.
      const isNamed = !sent || (isLayered ? work.name.startsWith(sent) : work.name === sent);
      return isNamed && isIt(work);
    },
  });
