import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

export function readSecret(key: string): Promise<string | null> {
  return getItemAsync(key);
}

export function writeSecret(key: string, value: string): Promise<void> {
  return setItemAsync(key, value);
}

export function removeSecret(key: string): Promise<void> {
  return deleteItemAsync(key);
}
