import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

/** Components that the native host, or ours, mounts by name; a later registration of a name wins. */
export type RootProvider = () => ComponentType;

const roots = new Map<string, RootProvider>();

export function registerRoot(name: string, provider: RootProvider) {
  roots.set(name, provider);
  AppRegistry.registerComponent(name, provider);
}

export const rootOf = (name: string) => roots.get(name)?.();
