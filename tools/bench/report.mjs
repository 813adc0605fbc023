import { builds, startBundle } from './builds.mjs';
import { feedFigures } from './feed.mjs';
import { SLOWED, withBrowser } from './browser.mjs';
import { chatFigures, plainTextsFling } from './chat.mjs';
import { countryFigures, frameFigures } from './frames.mjs';
import { modulesBeforeSplash } from './modules.mjs';
import { nearbyFigures } from './nearby.mjs';
import { searchFigures } from './search.mjs';
import { startFigures } from './start.mjs';

const rounded = (digits) => new Intl.NumberFormat('en', { maximumFractionDigits: digits });
const whole = (value) => rounded(0).format(value);
const precise = (value) => rounded(1).format(value);
const share = (value) => (value === undefined ? '' : precise(value * 100));
const ratio = (value) => rounded(2).format(value);

function print(title, columns, rows) {
  const lines = [[title, ...columns], ...rows];
  const widths = lines[0].map((_, i) => Math.max(...lines.map((line) => line[i].length)));
  const line = (cells) =>
    cells.map((cell, i) => (i ? cell.padStart(widths[i]) : cell.padEnd(widths[i]))).join('   ');
  console.log(`\n${lines.map(line).join('\n')}`);
}

const FRAMES = ['late, %', 'longest, ms', 'on screen, %'];
const frameCells = ({ late, longest, onScreen }) => [share(late), whole(longest), share(onScreen)];

/** Every act of ours, and under it the same on a screen that has nothing else to do. */
function printBeside(title, ours, name, simple) {
  const rows = Object.keys(ours).flatMap((act) => [
    [act, ...frameCells(ours[act])],
    [`  ${name}`, ...frameCells(simple[act])],
  ]);
  print(title, FRAMES, rows);
}

const TOPICS = {
  async start(browser) {
    const [app, empty] = [await builds.app(), await builds.empty()];
    print(
      'Code loaded at the start, kB',
      ['app', 'gzip', 'empty app', 'gzip', 'ratio'],
      ['phone', 'browser'].map((platform) => {
        const [ours, least] = [startBundle(app[platform]), startBundle(empty[platform])];
        const sizes = [ours.plain, ours.gzip, least.plain, least.gzip].map((bytes) => whole(bytes / 1000));
        return [platform, ...sizes, ratio(ours.plain / least.plain)];
      }),
    );
    print(
      'Modules that the phone runs before the splash',
      ['app'],
      [['to hold: 1,100', whole(await modulesBeforeSplash())]],
    );
    const { empty: least, ...screens } = await startFigures(browser, { app, empty });
    print(
      'First drawn, ms',
      ['app', 'empty app', 'ratio (to hold: 1.6)'],
      Object.entries(screens).map(([name, ms]) => [name, whole(ms), whole(least), ratio(ms / least)]),
    );
  },

  async search() {
    print(
      'A letter typed into a search of 10,000 texts, not slowed, ms',
      ['first', 'second', 'third', 'fourth'],
      [['aim: below 16', ...(await searchFigures()).map(precise)]],
    );
  },

  async controls(browser) {
    const { frames, tabSwitch } = await frameFigures(browser, await builds.stage());
    print(
      'Lists and controls',
      FRAMES,
      Object.entries(frames).map(([act, figures]) => [act, ...frameCells(figures)]),
    );
    print('A kept tab drawn after the press, ms', ['median'], [['', whole(tabSwitch)]]);
  },

  async countries(browser) {
    const { countries, plain } = await countryFigures(browser, await builds.stage());
    printBeside('The list of countries', countries, 'plain texts', plain);
  },

  async discover(browser) {
    const [served, stage] = [await builds.served(), await builds.stage()];
    const { app, simplest, heap } = await feedFigures(browser, { served, stage });
    printBeside('Discover', app, 'simplest screen', simplest);
    print(
      'Discover’s script memory, MB',
      ['after 20 cards', '500 later', 'ratio'],
      [['aim: below 1.25', precise(heap.few / 1e6), precise(heap.many / 1e6), ratio(heap.many / heap.few)]],
    );
  },

  async nearby(browser) {
    const [served, stage] = [await builds.served(), await builds.stage()];
    const { plain, drawn, live } = await nearbyFigures(browser, { served, stage });
    print(
      'Nearby opened, up to its people, ms',
      ['drawn map', 'live map'],
      [['aim: alike', whole(drawn.opened), whole(live.opened)]],
    );
    print('Its sheet dragged', FRAMES, [
      ['over the drawn map', ...frameCells(drawn.sheet)],
      ['over the live map', ...frameCells(live.sheet)],
      ['a plain sheet', ...frameCells(plain.sheet)],
    ]);
  },

  async chat(browser) {
    const conversations = await chatFigures(browser, await builds.served());
    const named = ({ size }) => `${whole(size)} messages`;
    print(
      'A conversation (aims: opens alike, a letter below 16 ms, sent in 1 frame)',
      ['opened, ms', 'a letter, ms', 'sent, frames', 'ms'],
      conversations.map((of) => [
        named(of),
        whole(of.opened),
        precise(of.letter),
        whole(of.sent.frames),
        whole(of.sent.ms),
      ]),
    );
    const flings = [
      ...conversations.map((of) => [named(of), of.flung]),
      ['5,000 plain texts', await plainTextsFling(browser, await builds.stage())],
    ];
    print(
      'A conversation flung',
      [...FRAMES, 'way, points'],
      flings.map(([name, flung]) => [name, ...frameCells(flung), whole(flung.way)]),
    );
  },
};

const asked = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(TOPICS);
if (!asked.every((topic) => Object.hasOwn(TOPICS, topic))) {
  console.log(`The topics are: ${Object.keys(TOPICS).join(', ')}.`);
  process.exit(1);
}

console.log(
  `The processor is slowed ${SLOWED} times. A frame is late when the script missed it. Scrolling runs`,
);
console.log(
  'beside the script, so for it there is also the share of frames that were missed on screen: no list may',
);
console.log('miss more than one in a hundred beyond its plain twin.');
await withBrowser(async (browser) => {
  for (const topic of asked) await TOPICS[topic](browser);
});
