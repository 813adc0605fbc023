import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

async function discovering(start, only, lang) {
  const state = await signedIn({ verified: true }, lang);
  const { memberId } = state.account;
  await control('/deck', { memberId, only });
  await control(`/as/${memberId}`, { method: 'POST', path: '/me/hints/discover.scroll' });
  const phone = start(state);
  await phone.press('tab-discover');
  await phone.see(`card-${only[0]}`);
  return phone;
}

journey(
  'the feed rests at its stops, and the bar follows it to a pass, its undo and a match',
  async (start) => {
    const phone = await discovering(start, ['kaveh', 'hamed', 'milad'], 'fa');
    await phone.still('card-milad');
    const feed = phone.find('feed');
    const topOf = (id) => Math.round(phone.phone.views.placeOf(phone.find(id).tag).y);
    const second = topOf('card-hamed') - topOf('feed');
    assert.ok(feed.props.snapToOffsets.some((stop) => Math.abs(stop - second) <= 1));

    phone.phone.views.scroll(feed.tag, second);
    // The bar acts on the one card that a screen reader finds.
    const hides = (view) =>
      !!view && (view.props.importantForAccessibility === 'no-hide-descendants' || hides(view.parent));
    const { current } = phone.phone.views;
    await phone.until('the second card', () => !hides(current.get(phone.find('card-hamed').tag)));
    await phone.press('not-now');
    await phone.gone('card-hamed');
    await phone.press('undo');
    await phone.see('card-hamed');
    const offset = () => Math.round(phone.phone.views.offsetOf(feed.tag).y);
    await phone.until('the card at the top', () => offset() === topOf('card-hamed') - topOf('feed'));
    await phone.press('interested');
    await phone.see('interest-arc');
    await phone.see('mutual');
    await phone.read(/حامد/);
    phone.back();
    await phone.gone('mutual');
  },
);

journey('the age thumbs follow a finger, and the search opens over the feed', async (start) => {
  const phone = await discovering(start, ['kaveh', 'nader']);
  await phone.press('not-now');
  await phone.see('feed-end');
  await phone.press('filters');
  await phone.drag('age-range', 200, 0);
  await phone.read(/34–34/);
  await phone.press('prefs-apply');
  await phone.see('feed-end-filters');
  await phone.gone('preferences-sheet');
  await phone.press('discover-search');
  await phone.press('people-search-suggest-books');
  await phone.see('people-search-empty');
});
