import { addressOf } from './files';

/** The address under which a view shows a web address or a file of ours. */
export const useAddress = (source: string, _onError?: () => void): string | undefined => source && addressOf(source);
