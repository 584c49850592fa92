/*
 * Reads the function mask pages in the background, again every ten minutes (600000 ms), under a
 * key that other modules can import.
 */
import type { FunctionPages } from '@/domain/functionPages';
import { queryFunctionMaskPageDetailsPath } from './paths';
import { read } from './read';

export const FunctionMaskPageDataKey = 'queryFunctionMaskPageDetails';

export const useFunctionMaskPage = read<FunctionPages, [enabled?: boolean]>((enabled) => ({
  path: queryFunctionMaskPageDetailsPath,
  params: {},
  key: [FunctionMaskPageDataKey],
  isBackground: true,
  enabled,
  refetchInterval: 600000,
}));
