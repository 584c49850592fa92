import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  type NavigationState,
} from '@react-navigation/native';
import { isAdministrator } from '@/domain/account/user';
import { getLoginStatus } from '@/store/loginState';
import { addStudentFlowRouteNames, openFlowRouteNames } from './flows';
import type { ParamsArgument, RouteName } from './routeParams';
import { addStudentRouteName, loginStackRouteName, routes, type RootRouteName, type RouteRow } from './routes';

export const navigationRef = createNavigationContainerRef<Record<string, object | undefined>>();

const rowOf = (name: string): RouteRow | undefined => routes[name as RootRouteName];
const isOpen = (name: string) => rowOf(name)?.open === true || openFlowRouteNames.includes(name);
/** Asked only once the container is ready. */
const rootState = () => navigationRef.getRootState() as NavigationState;
const rootRoutes = () => rootState().routes;

/** The login flow in place of a route that needs a login; nothing for a route that this user may not open. */
function admitted(name: string): string | undefined {
  const { isLogin, user } = getLoginStatus();
  if (!isLogin) return isOpen(name) ? name : loginStackRouteName;
  return rowOf(name)?.right === 'administrator' && !isAdministrator(user) ? undefined : name;
}

function open(name: string, params?: object) {
  if (!navigationRef.isReady()) return;
  const inFlow =
    rootRoutes().at(-1)?.name === addStudentRouteName && (addStudentFlowRouteNames as readonly string[]).includes(name);
  const target = admitted(inFlow ? `${name}Login` : name);
  if (target) navigationRef.dispatch(CommonActions.navigate(target, params, { pop: true }));
}

/** Opens a route, or returns to it where it is open already. */
export function navigate<Name extends RouteName>(name: Name, ...[params]: ParamsArgument<Name>) {
  open(name, params);
}

/** Opens a route anew on top, also when it is open already. */
export function push<Name extends RouteName>(name: Name, ...[params]: ParamsArgument<Name>) {
  if (!navigationRef.isReady()) return;
  const target = admitted(name);
  if (target) navigationRef.dispatch(StackActions.push(target, params));
}

export function replaceRoute<Name extends RouteName>(name: Name, ...[params]: ParamsArgument<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(name, params));
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

export function popToTop() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.dispatch(StackActions.popToTop());
}

/** Closes a flow by returning to the route below it, which sees `isDismiss`. */
export function dismissRoute(name: RootRouteName) {
  if (!navigationRef.isReady()) return;
  const [below, top] = rootRoutes().slice(-2);
  if (top?.name === name) open(below!.name, { ...below!.params, isDismiss: true });
}
export const dismissLogin = () => dismissRoute(loginStackRouteName);
export const dismissAddStudent = () => dismissRoute(addStudentRouteName);

/** Whether a login, or the choice of a school or child, is open anywhere on the root stack. */
export const isFlowOpen = () => rootRoutes().some(({ name }) => rowOf(name)?.as === 'flow');

/** Keeps each route's key, parameters and inner state, so that kept screens are not built anew. */
function filterRoot(keep: (name: string) => boolean) {
  if (!navigationRef.isReady()) return;
  const state = rootState();
  const kept = state.routes.filter(({ name }) => keep(name));
  if (kept.length === 0 || kept.length === state.routes.length) return;
  navigationRef.dispatch({
    ...CommonActions.reset({ ...state, routes: kept, index: kept.length - 1 }),
    target: state.key,
  });
}
export const keepRoutes = (names: RootRouteName[]) => filterRoot((name) => names.includes(name as RootRouteName));
export const removeRoute = (removed: RootRouteName) => filterRoot((name) => name !== removed);
export const dismissAll = () => keepRoutes(['Tab']);

/** Whether the top route of the root stack is one of these; true before there is a stack. */
export const includeRouteNames = (names: RootRouteName[]) =>
  !navigationRef.isReady() || names.includes(rootRoutes().at(-1)?.name as RootRouteName);
