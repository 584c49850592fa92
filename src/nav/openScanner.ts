import { navigate, type RouteParams } from './navigation';
import { PermissionHelper } from './PermissionHelper';

/** Opens the scanner for QR codes once the app may use the camera. */
export async function openScanner(params?: RouteParams, route: 'Scan' | 'ScanRegister' = 'Scan') {
  if (await PermissionHelper.requestCameraPermission()) navigate(route, params);
}

/** For a new teacher's invitation, in the login flow. */
export const scanInvitation = () => openScanner({ isRegister: true }, 'ScanRegister');
