import { queryComplexStrokeV3sPath } from '@/api/core/paths';
import { restRoot } from '@/store/serverType';

/** Where the pen module asks for a page's strokes. Its question has no field for the record of a clear, so the address names it. */
export const strokesAddress = (recordId?: string) =>
  restRoot() + queryComplexStrokeV3sPath + (recordId ? `?recordId=${encodeURIComponent(recordId)}` : '');
