import type { Href } from 'expo-router';

/** A conversation; with `at`, opened at that message. */
export const threadHref = (id: string, at?: string): Href => ({
  pathname: '/chat/[id]',
  params: at ? { id, at } : { id },
});
