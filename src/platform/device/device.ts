import { Dimensions } from 'react-native';
import { system } from './system';

const notchedHeights = [812, 844, 780, 896, 926];
const hasNotch =
  system.os === 'ios' && !system.isPad && !system.isTV && notchedHeights.includes(Dimensions.get('window').height);

/** Room above full-screen pages. */
export const iosTop = hasNotch ? 50 : 20;

/** Tried in this order. */
const markets: [brand: string, code: string][] = [
  ['apple', '3'],
  ['iphone', '3'],
  ['huawei', '4'],
  ['samsung', '5'],
  ['mi', '6'],
  ['oppo', '7'],
  ['vivo', '8'],
];

/** The code of the store that serves this brand of phone. */
export const checkPhoneBrand = () => markets.find(([brand]) => system.brand.toLowerCase().includes(brand))?.[1] ?? '99';
