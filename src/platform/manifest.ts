import Constants from 'expo-constants';

export const manifest: { version?: string; extra?: Record<string, unknown> } = Constants.expoConfig ?? {};
