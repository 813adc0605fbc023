import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

const TAP = 'expo.modules.notifications.actions.DEFAULT';

/** As Android hands it over: the data as text. */
const notification = (identifier, title, data) => ({
  date: Date.now(),
  request: {
    identifier,
    trigger: { type: 'push' },
    content: { title, body: null, dataString: JSON.stringify(data) },
  },
});

function withProject({ expoModules: { ExponentConstants } }) {
  const app = JSON.parse(ExponentConstants.manifest);
  ExponentConstants.manifest = JSON.stringify({ ...app, extra: { eas: { projectId: 'project' } } });
}

/** Expo's own server, which the library alone asks through `fetch`. */
function playExpo(phone) {
  phone.rn.global.fetch = async (_url, { body }) => {
    const { projectId, deviceToken } = JSON.parse(body);
    return { ok: true, json: async () => ({ data: { expoPushToken: `${projectId}/${deviceToken}` } }) };
  };
}

journey('push is turned on, shown by the app or by the system, and ends with log out', async (start) => {
  const state = await signedIn({ verified: true, greeted: true, locale: 'en' });
  delete state.stores['quorel.device']['perm.once.notifications.home'];
  const { memberId } = state.account;
  const phone = start({ ...state, prepare: withProject });
  const { push } = phone.phone;
  const { ExpoNotificationsHandlerModule, ExpoPushTokenManager } = phone.native.expoModules;
  async function registered(tokens) {
    for (let n = 0; n < 200; n++, await phone.wait(50))
      if (String((await control(`/pushes/${memberId}`)).tokens) === String(tokens)) return;
    assert.fail(`The service never had the tokens [${tokens}]`);
  }
  async function arrives(...parts) {
    const told = push.behaviours.length;
    ExpoNotificationsHandlerModule.emit(
      'onHandleNotification',
      phone.rn.copy({ id: parts[0], notification: notification(...parts) }),
    );
    return { ...(await phone.until('the decision', () => push.behaviours[told])) };
  }

  playExpo(phone);
  await phone.press('tab-home');
  await phone.see('perm-notifications');
  const channels = Object.entries(push.channels).map(([id, { importance, sound }]) => [
    id,
    importance,
    sound,
  ]);
  assert.deepEqual(channels, [
    ['message', 6, undefined],
    ['message_silent', 6, null],
    ['call_missed', 6, undefined],
    ['call_missed_silent', 6, null],
    ['default', 5, undefined],
    ['default_silent', 5, null],
  ]);
  await phone.press('perm-continue');
  await registered(['project/device-1']);
  push.deviceToken = 'device-2';
  ExpoPushTokenManager.emit('onDevicePushToken', phone.rn.copy({ devicePushToken: 'device-2' }));
  await registered(['project/device-2']);

  await control('/notices', { memberId, kind: 'safety_report_reviewed', body: 'Dealt with.' });
  await phone.see('notice-banner');
  const [{ id, title, data }] = (await control(`/pushes/${memberId}`)).sent;
  assert.equal((await arrives(id, title, data)).shouldShowList, false);
  assert.deepEqual(await arrives('untitled', null, {}), {
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  });
  await phone.press('notice-banner');
  await phone.read(/Dealt with/);
  await phone.press('review-ok');
  await phone.gone('review-sheet');
  await phone.drag('notif-row-0', -240, 0);
  await phone.gone('notif-row-1');
  await phone.drag('notif-row-0', -120, 0);
  await phone.press('notif-dismiss-0');
  await phone.see('scene-sleepy-bell');
  phone.go('/settings/notifications');
  await phone.see('notif-haptics');

  push.shade = [notification(id, title, data)];
  await phone.module('src/core/session.ts').useSession.getState().signOut();
  await registered([]);
  assert.equal(push.shade.length, 0);
  assert.equal((await arrives('late', 'For the last member', {})).shouldShowList, false);
});

journey('the tap that starts the app opens its conversation over Home, once', async (start) => {
  const state = await signedIn({ verified: true, greeted: true });
  const [threadId] = state.account.threadIds;
  const tap = { actionIdentifier: TAP, notification: notification('1', 'Hi', { kind: 'message', threadId }) };
  const phone = start({ ...state, tap });
  await phone.see('j5-thread');
  assert.equal(phone.phone.push.lastTap, null);
  phone.back();
  await phone.gone('j5-thread');

  const tapped = (response) =>
    phone.native.expoModules.ExpoNotificationsEmitter.emit(
      'onDidReceiveNotificationResponse',
      phone.rn.copy(response),
    );
  tapped(tap);
  tapped({ ...tap, notification: notification('2', 'New', { destination: { screenId: 'APP-TO-COME' } }) });
  await phone.see('destination-unavailable');
  assert.ok(!phone.find('j5-thread'));
  phone.back();
  await phone.gone('destination-unavailable');
  await phone.see(`j5-row-${threadId}`);

  // A newer push may stand in the shade under the id of the one it has replaced.
  tapped({ ...tap, notification: { ...tap.notification, date: tap.notification.date + 1 } });
  await phone.see('j5-thread');
  phone.back();
  await phone.gone('j5-thread');

  // Android ends the app, and brings it back with what had started it.
  phone.stop();
  const later = start({ ...state, tap });
  await later.see('tab-home');
  await later.wait(1_500);
  assert.ok(!later.find('j5-thread'));
});
