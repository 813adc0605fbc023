import type { Notification, NotificationResponse } from 'expo-notifications';
import { requireOptionalNativeModule } from 'expo-modules-core';

import { manifest } from './manifest';
import type { Presentation, Push, PushChannel, PushService, PushTap } from './types';

export type { Presentation, Push, PushChannel, PushService, PushTap };

const pushOf = ({ request: { identifier, content } }: Notification): Push => ({
  id: identifier,
  title: content.title ?? '',
  body: content.body ?? '',
  data: content.data,
});

const tapOf = ({ notification, actionIdentifier }: NotificationResponse): PushTap => ({
  id: `${notification.request.identifier}:${notification.date}:${actionIdentifier}`,
  push: pushOf(notification),
});

export async function loadPushService(): Promise<PushService> {
  // Without its native half the package throws while it loads, which Metro makes fatal: ask first.
  if (!requireOptionalNativeModule('ExpoPushTokenManager')) throw new Error('No native module');
  const system = await import('expo-notifications');
  const { AndroidImportance } = system;
  const { projectId }: { projectId?: string } = manifest.extra?.eas ?? {};

  return {
    projectId,
    token: async (projectId) => (await system.getExpoPushTokenAsync({ projectId })).data,
    onTokenChange(fn) {
      let known: unknown;
      // Android tells the token anew each time it is asked for it.
      const subscription = system.addPushTokenListener(({ data }) => {
        if (data !== known) fn();
        known = data;
      });
      return () => subscription.remove();
    },
    setChannel: ({ id, name, urgent, silent }) =>
      system.setNotificationChannelAsync(id, {
        name,
        importance: urgent ? AndroidImportance.HIGH : AndroidImportance.DEFAULT,
        enableVibrate: !silent,
        showBadge: false,
        // The default sound is had by naming none: any text is taken for a file.
        ...(silent && { sound: null }),
      }),
    decideBy: (decide) =>
      system.setNotificationHandler({
        async handleNotification(notification) {
          const { show, sound } = decide(pushOf(notification));
          return {
            shouldShowBanner: show,
            shouldShowList: show,
            shouldPlaySound: sound,
            shouldSetBadge: false,
          };
        },
      }),
    onTap(fn) {
      const subscription = system.addNotificationResponseReceivedListener((response) => fn(tapOf(response)));
      return () => subscription.remove();
    },
    lastTap() {
      const response = system.getLastNotificationResponse();
      return response ? tapOf(response) : null;
    },
    forgetTap: system.clearLastNotificationResponse,
    shown: async () => (await system.getPresentedNotificationsAsync()).map(pushOf),
    dismiss: system.dismissNotificationAsync,
    dismissAll: system.dismissAllNotificationsAsync,
  };
}
