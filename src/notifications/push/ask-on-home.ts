import { HOME } from '@/shell/route-table';

/** Whether Home is the moment to offer notifications. */
export const shouldAskOnHome = (home: {
  pathname: string;
  signedIn: boolean;
  conversations: number;
  /** A gate stands over the app. */
  blocked: boolean;
  asked: boolean;
}): boolean =>
  home.pathname === HOME && home.signedIn && home.conversations > 0 && !home.blocked && !home.asked;
