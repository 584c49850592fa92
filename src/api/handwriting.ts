import { initAddOwnHandwritingClassifyPath } from './paths';
import { read } from './read';

/** Has the server set up the user's first folders. */
export const useInitAddOwnHandwritingClassify = read({
  path: initAddOwnHandwritingClassifyPath,
  params: {},
  isBackground: true,
});
