import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey('facts are dialled, picked from the countries and typed above the keyboard', async (start) => {
  const member = await signedIn({}, 'fa');
  await control('/about/remind', { memberId: member.account.memberId });
  const phone = start(member);
  const press = async (...names) => {
    for (const name of names) {
      await phone.see(`about-${name}`);
      await phone.press(`about-${name}`);
    }
  };

  await press('nudge-complete', 'tile-height');
  await phone.drag('about-height-dial', 90, 0);
  await phone.read(/۱۷[۰-۹]/);
  await press('field-continue', 'acc-row-education', 'education-master');
  await phone.type('about-education-field', 'فیزیک');
  phone.keyboard(300);
  await phone.still('about-field-continue');
  const { y, height } = phone.phone.views.placeOf(phone.find('about-field-continue').tag);
  const screen = phone.phone.views.placeOf(phone.find('about-field').tag);
  assert.ok(y + height <= screen.y + screen.height - 300, 'The keyboard covers the button');
  phone.keyboard(0);

  await press('field-continue', 'lang-fa', 'level-native', 'field-continue');
  await phone.until(
    'a flag',
    () => phone.all((view) => JSON.stringify(view.props.source ?? '').includes('IR.webp'))[0],
  );
  phone.keyboard(300);
  await phone.gone('about-country-undisclosed');
  await phone.type('about-country-search', 'آلمان');
  await press('country-DE');
  phone.keyboard(0);
  await phone.gone('about-country-sheet');
  await press('field-continue');
  await phone.see('about-acc-open-smoking');
  phone.back();
  await phone.gone('about-field');

  await press('tile-weight');
  await phone.drag('about-weight-ruler', 60, 0);
  await phone.read(/۷[۳۴]/);
  await press('field-continue');
  await phone.read(/کامل شد/);
});
