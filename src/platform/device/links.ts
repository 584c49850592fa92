import { Linking } from 'react-native';

/** Opens an address outside the app; false when the system can't. */
export async function openLink(address: string): Promise<boolean> {
  try {
    await Linking.openURL(address);
    return true;
  } catch {
    return false;
  }
}
