import { postAPI } from '@/api/core/client';
import { once } from '@/api/core/once';
import { queryOwnQuestionRegroupsPath } from '@/api/core/paths';
import { UserType } from '@/domain/account/user';
import { currentOrigin } from '@/nav/origin';
import { isTeacher } from '@/platform/appType';

export interface OwnWork {
  id: string;
  name: string;
  wordUrl?: string;
  answerUrl?: string;
}

interface WorkMaking<Reply> {
  asked: unknown;
  /** Stands in the name that the school gives it. */
  name?: string;
  /** 0: an answer card. */
  isCard?: number;
  make: () => Promise<Reply>;
  takeUp: (made: OwnWork[]) => Reply | Promise<Reply>;
}

/** As `once`, for an own work or paper that is asked for on the screen on top. */
export const makeWorkOnce = <Reply>({ asked, name = '', isCard = 1, ...steps }: WorkMaking<Reply>) =>
  once<OwnWork, Reply>({
    ...steps,
    asked: [currentOrigin().key, asked],
    newest: (pageSize) =>
      postAPI(queryOwnQuestionRegroupsPath, {
        makeUserType: isTeacher() ? UserType.teacher : UserType.student,
        isCard,
        pageNumber: 1,
        pageSize,
      }),
    isIt: (work) => work.name.includes(name.trim()),
  });
