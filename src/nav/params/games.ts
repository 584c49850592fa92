import type { UseType } from '@/domain/games/games';

/** Whose runs a ranking or a report is about. */
export interface PlayedGame {
  gameId: number;
  useType: UseType;
  name: string;
  /** The period, in the arithmetic game. */
  id?: string;
}

export interface GamesParams {
  GameOne: { gameId: number };
  GameTwo: { gameId: number };
  RankingPage: Pick<PlayedGame, 'gameId' | 'useType'> & {
    lowerPage: 'RankingDetailPage' | 'ReportDetailPage';
    pageName: string;
  };
  RankingDetailPage: PlayedGame;
  ReportDetailPage: PlayedGame;
}
