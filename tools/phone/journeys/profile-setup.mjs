import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey(
  'the profile setup, with a voice that is cut by leaving the app and heard on a silenced phone',
  async (start) => {
    const state = await signedIn({}, 'fa');
    let phone = start(state);
    phone.phone.silenced = true;
    const next = async (step, button = 'step-primary') => {
      await phone.press(button);
      await phone.still(step);
    };
    await phone.see('tab-home');
    phone.go('/profile/setup');
    await phone.still('step-prompts');

    await phone.drag('prompt-perfect_friday', 80, 0);
    await phone.press('prompt-talk_all_night');
    await phone.type('prompt-input', 'کوه و دریا');
    await next('step-prompts', 'prompt-save');
    await next('step-voice-idle');

    await phone.press('voice-rec');
    await phone.see('perm-microphone');
    await phone.press('perm-continue');
    await phone.read(/۰:۰۳/);
    phone.appState('background');
    await phone.until('the closed microphone', () => !phone.phone.microphoneOpen);
    phone.appState('active');
    await phone.see('voice-keep');
    await phone.restart();
    await phone.gone('voice-keep');
    await phone.see('tab-home');
    phone.go('/profile/setup');
    await phone.still('step-voice-review');
    await phone.press('voice-play');
    await phone.read(/۰:۰۱/);
    await next('step-goal', 'voice-keep');
    assert.match(
      phone.lines.findLast((line) => line.includes('audio mode')),
      /"playsInSilentMode":false/,
    );

    await next('step-job', 'step-skip');
    phone.back();
    await phone.press('goal-serious');
    await next('step-job');
    await next('step-relationship', 'job-undisclosed');
    await next('step-pets', 'step-skip');
    await phone.press('pet-dog');
    await phone.see('pet-photo');
    // Android ends the app behind the picker.
    phone.stop();
    state.stores['quorel.account'].picking = JSON.stringify({ place: 'pet', since: Date.now() });
    phone = start(state);
    phone.phone.lostPhotos = [{ uri: 'content://media/1', width: 3000, height: 4000 }];
    await phone.see('tab-home');
    phone.go('/profile/setup');
    await phone.see('pet-photo');
    await phone.until('the photo', () => !phone.phone.lostPhotos);
    await next('step-interests');
    for (const id of ['tile-art', 'art_design']) await phone.press(`interest-${id}`);
    await phone.hear(/دو تا دیگه/);
    for (const id of ['art_pottery', 'art_theater']) await phone.press(`interest-${id}`);
    await next('about-hub');
    await next('step-places', 'about-hub-later');
    await phone.type('places-search', 'درکه');
    await phone.press('place-5');
    await next('see-man');
    await phone.press('see-row-status');
    await phone.press('step-primary');
    await phone.gone('profile-setup');

    const { body: me } = await control(`/as/${state.account.memberId}`, {
      method: 'GET',
      path: '/profile/me',
    });
    assert.ok(me.voice_intro.duration_sec >= 3);
    assert.ok(me.petPhoto);
    assert.deepEqual(me.onboarding.skipped, ['relationship', 'about']);
    assert.equal(me.onboarding.nextStep, null);
  },
);
