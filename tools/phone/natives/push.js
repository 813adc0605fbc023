// The push service: its token, its channels and the shade.
(function push({ phone }) {
  const state = { deviceToken: 'device-1', channels: {}, behaviours: [], shade: [], lastTap: phone.tap };
  phone.push = state;
  let registration = null;

  const expo = {
    ExpoPushTokenManager: {
      // Android also tells its listeners of every token that it is asked for.
      async getDevicePushTokenAsync() {
        const devicePushToken = state.deviceToken;
        setTimeout(() =>
          globalThis.expo.modules.ExpoPushTokenManager.emit('onDevicePushToken', { devicePushToken }),
        );
        return devicePushToken;
      },
    },
    NotificationsServerRegistrationModule: {
      getInstallationIdAsync: async () => 'installation',
      getRegistrationInfoAsync: async () => registration,
      setRegistrationInfoAsync: async (info) => void (registration = info),
    },
    ExpoApplication: { applicationId: 'app.quorel' },
    ExpoNotificationChannelManager: {
      setNotificationChannelAsync: async (id, channel) => (state.channels[id] = channel),
    },
    ExpoNotificationsHandlerModule: {
      handleNotificationAsync: async (_id, behaviour) => void state.behaviours.push(behaviour),
    },
    ExpoNotificationsEmitter: {
      getLastNotificationResponse: () => state.lastTap,
      clearLastNotificationResponse: () => void (state.lastTap = null),
    },
    ExpoNotificationPresenter: {
      getPresentedNotificationsAsync: async () => state.shade,
      dismissNotificationAsync: async (id) =>
        void (state.shade = state.shade.filter(({ request }) => request.identifier !== id)),
      dismissAllNotificationsAsync: async () => void (state.shade = []),
    },
  };
  return { expo };
});
