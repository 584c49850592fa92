/*
 * Binds the pictures of the games to names. `game_cards` accepts the ids 1, 3, 6 and 44 alone, so
 * a plain number must be narrowed first; `medals` counts from 0, so rank 1 takes `medals[0]`.
 */
import type { Picture } from '@/ui/images';

export const games_banner: Picture = require('../../../assets/image/games/banner.png');
export const official_qrcode: Picture = require('../../../assets/image/games/official_qrcode.png');

/** By game id. */
export const game_cards: Record<1 | 3 | 6 | 44, Picture> = {
  1: require('../../../assets/image/games/card_1.png'),
  3: require('../../../assets/image/games/card_3.png'),
  6: require('../../../assets/image/games/card_6.png'),
  44: require('../../../assets/image/games/card_44.png'),
};

/** Gold, silver and bronze. */
export const medals: Picture[] = [
  require('../../../assets/image/games/medal_1.png'),
  require('../../../assets/image/games/medal_2.png'),
  require('../../../assets/image/games/medal_3.png'),
];
