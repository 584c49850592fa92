import { queryFunctionMaskPageDetailsPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import type { FunctionPages } from '@/domain/pens/functionPages';

export const FunctionMaskPageDataKey = 'queryFunctionMaskPageDetails';

export const useFunctionMaskPage = read<FunctionPages, [enabled?: boolean, isQuiet?: boolean]>((enabled, isQuiet) => ({
  path: queryFunctionMaskPageDetailsPath,
  params: {},
  key: [FunctionMaskPageDataKey],
  isBackground: true,
  hideErrorToast: isQuiet,
  enabled,
  refetchInterval: 600000,
}));
