/** Resolves notices on arrival and shows live banners. */
export const NoticeHost = () => null;

/** Offers notifications once, on Home. */
export const NotificationsAsk = () => null;
