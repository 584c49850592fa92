import type { Picture } from '@/ui/images';

export const comparison_icon: Picture = require('../../../assets/image/teaching/comparison.png');
/** In front of the ranks that have no medal. */
export const rank_marker: Picture = require('../../../assets/image/teaching/rank_marker.png');
