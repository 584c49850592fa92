import { queryComplexStrokeV3sPath } from '@/api/core/paths';
import { restRoot } from '@/store/serverType';

/** Where the pen module asks for a page's strokes. Its question has no field for a clean record, so the address names it. */
export const strokesAddress = (recordId?: string) =>
  restRoot() + queryComplexStrokeV3sPath + (recordId ? `?recordId=${encodeURIComponent(recordId)}` : '');
