/** A page has no launch image. */
export function holdLaunchSplash(): void {}

export function hideLaunchSplash(): void {}
