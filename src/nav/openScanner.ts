import { navigate } from './navigation';
import { PermissionHelper } from './PermissionHelper';
import type { RouteParams } from './routeParams';

/** Opens the scanner for QR codes once the app may use the camera. */
export async function openScanner(params?: RouteParams['Scan']) {
  if (await PermissionHelper.requestCameraPermission()) navigate('Scan', params);
}

/** For a new teacher's invitation, in the login flow. */
export async function scanInvitation() {
  if (await PermissionHelper.requestCameraPermission()) navigate('ScanRegister', { isRegister: true });
}
