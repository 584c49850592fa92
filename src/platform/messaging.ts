import { Linking } from 'react-native';
import { hostModule } from './host';

/** The messaging app's own library, as far as the app uses it. */
export interface Messaging {
  register(scheme: string, domains: string): void;
  isInstalled(): Promise<boolean>;
}

const ours: Messaging = {
  register: () => undefined,
  isInstalled: () => Linking.canOpenURL('weixin://').catch(() => false),
};

export const messaging = hostModule('Messaging', ours);
