import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

async function openSelfie(phone) {
  await phone.see('tab-home');
  phone.go('/selfie');
  await phone.see('perm-continue');
  await phone.press('perm-continue');
}

journey('a selfie is taken, approved, led through the tips, and gone at log out', async (start) => {
  const { account, ...stored } = await signedIn({}, 'fa');
  const { memberId } = account;
  const phone = start(stored);
  const { camera } = phone.phone;
  await openSelfie(phone);
  await phone.until('a running camera', () => camera.running);
  phone.appState('background');
  await phone.until('a resting camera', () => !camera.running);
  phone.appState('active');
  await phone.until('the camera again', () => camera.running);

  for (const yaw of [0, 22, 0, -22, 0]) {
    camera.show([{ yaw }]);
    await phone.wait(70);
  }
  await phone.see('verification-pending');
  await phone.until('a closed camera', () => !camera.running);
  assert.equal((await control(`/verification/${memberId}`)).selfie.liveness, 'head_turn');

  await control('/verification', { memberId, decision: 'approve' });
  await phone.still('verified');
  phone.back();
  await phone.gone('verified');
  await phone.press('tips-next');
  await phone.press('tips-skip');
  await phone.press('tips-view');
  await phone.gone('tips-view');
  await phone.read(/مرکز امنیت/);

  assert.equal(phone.phone.files.size, 1);
  await phone.module('src/account/lifecycle/log-out.ts').logOut();
  await phone.until('the end of the selfie', () => phone.phone.files.size === 0);
});

const LACKS = {
  'a face detector': { absent: ['FaceDetectorFactory'] },
  'a front camera': { prepare: (_, phone) => void (phone.camera.front = false) },
};

for (const [what, lack] of Object.entries(LACKS))
  journey(`a phone without ${what} says so and lets the member go on`, async (start) => {
    const phone = start({ ...(await signedIn()), ...lack });
    await openSelfie(phone);
    await phone.read(/The camera isn’t available/);
    await phone.gone('perm-camera');
    await phone.press('selfie-later');
    await phone.gone('selfie');
  });
