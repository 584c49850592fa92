import { useRoute } from '@react-navigation/native';
import type { RouteParams } from './routeParams';

const none = {};

/** What the screen was opened with. The name only chooses the type: a screen may stand under several routes. */
export const useParams = <Name extends keyof RouteParams>(_name: Name) =>
  (useRoute().params ?? none) as RouteParams[Name];
