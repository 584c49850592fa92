/*
 * Reads the function pages in the background and again every 600000 ms, ten minutes, under an
 * exported key by which other code can name the reply.
 */
import { queryFunctionMaskPageDetailsPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import type { FunctionPages } from '@/domain/pens/functionPages';

export const FunctionMaskPageDataKey = 'queryFunctionMaskPageDetails';

export const useFunctionMaskPage = read<FunctionPages, [enabled?: boolean]>((enabled) => ({
  path: queryFunctionMaskPageDetailsPath,
  params: {},
  key: [FunctionMaskPageDataKey],
  isBackground: true,
  untilRead: true,
  enabled,
  refetchInterval: 600000,
}));
