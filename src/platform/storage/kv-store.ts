import { createMMKV } from 'react-native-mmkv';

import type { KeyValueStore } from '../types';

export type { KeyValueStore };

export function openStore(id: string): KeyValueStore {
  return createMMKV({ id });
}
