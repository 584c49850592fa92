/** A phone's app has none. */
export const otherWindows = {
  tell(_news: object) {},
  listen<News>(_take: (news: News) => void) {},
  inTurn: (_name: string, steps: () => Promise<void>) => steps(),
};
