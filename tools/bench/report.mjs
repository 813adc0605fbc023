import { buildApps, startBundle } from './builds.mjs';
import { feedFigures } from './feed.mjs';
import { SLOWED, withBrowser } from './browser.mjs';
import { chatFigures, plainTextsFling } from './chat.mjs';
import { countryFigures, frameFigures } from './frames.mjs';
import { searchFigures } from './search.mjs';
import { startFigures } from './start.mjs';

const rounded = (digits) => new Intl.NumberFormat('en', { maximumFractionDigits: digits });
const whole = (value) => rounded(0).format(value);
const precise = (value) => rounded(1).format(value);
const ratio = (value) => rounded(2).format(value);

function print(title, columns, rows) {
  const lines = [[title, ...columns], ...rows];
  const widths = lines[0].map((_, i) => Math.max(...lines.map((line) => line[i].length)));
  const line = (cells) =>
    cells.map((cell, i) => (i ? cell.padStart(widths[i]) : cell.padEnd(widths[i]))).join('   ');
  console.log(`\n${lines.map(line).join('\n')}`);
}

console.log('Building …');
const builds = await buildApps();

print(
  'Code loaded at the start, kB',
  ['app', 'gzip', 'empty app', 'gzip', 'ratio'],
  ['phone', 'browser'].map((platform) => {
    const app = startBundle(builds.app[platform]);
    const empty = startBundle(builds.empty[platform]);
    const sizes = [app.plain, app.gzip, empty.plain, empty.gzip].map((bytes) => whole(bytes / 1000));
    return [platform, ...sizes, ratio(app.plain / empty.plain)];
  }),
);

print(
  'A letter typed into a search of 10,000 texts, ms',
  ['first', 'second', 'third', 'fourth'],
  [['aim: below 16', ...(await searchFigures()).map(precise)]],
);

await withBrowser(async (browser) => {
  const { empty, ...screens } = await startFigures(browser, builds);
  print(
    `First drawn, ms, processor slowed ${SLOWED} times`,
    ['app', 'empty app', 'ratio (aim: below 1.5)'],
    Object.entries(screens).map(([name, ms]) => [name, whole(ms), whole(empty), ratio(ms / empty)]),
  );

  const { frames, tabSwitch } = await frameFigures(browser, builds.stage);
  print(
    `Frames, processor slowed ${SLOWED} times`,
    ['late, %', 'longest, ms'],
    Object.entries(frames).map(([name, { late, longest }]) => [name, precise(late * 100), whole(longest)]),
  );
  print('A kept tab drawn after the press, ms', ['median'], [['aim: below 100', whole(tabSwitch)]]);

  const { countries, plain } = await countryFigures(browser, builds.stage);
  const cells = ({ late, longest }) => [precise(late * 100), whole(longest)];
  print(
    'The list of countries (aim: no later than a plain one)',
    ['late, %', 'longest, ms', 'plain: late, %', 'longest, ms'],
    Object.keys(countries).map((act) => [act, ...cells(countries[act]), ...cells(plain[act])]),
  );

  const { app, simplest, heap } = await feedFigures(browser, builds);
  print(
    `Discover, processor slowed ${SLOWED} times`,
    ['late, %', 'longest, ms', 'simplest screen: late, %', 'longest, ms'],
    Object.keys(app).map((name) => [
      name,
      ...[app[name], simplest[name]].flatMap(({ late, longest }) => [precise(late * 100), whole(longest)]),
    ]),
  );
  print(
    'Discover’s script memory, MB',
    ['after 20 cards', '500 later', 'ratio'],
    [['aim: below 1.25', precise(heap.few / 1e6), precise(heap.many / 1e6), ratio(heap.many / heap.few)]],
  );

  const conversations = await chatFigures(browser, builds.served);
  const plainTexts = await plainTextsFling(browser, builds.stage);
  print(
    'A conversation (aims: opens alike, a letter below 16 ms, sent in 1 frame)',
    ['opened, ms', 'flung: late, %', 'longest, ms', 'a letter, ms', 'sent, frames', 'ms'],
    [
      ...conversations.map(({ size, opened, flung, letter, sent }) => [
        `${whole(size)} messages`,
        whole(opened),
        ...cells(flung),
        precise(letter),
        whole(sent.frames),
        whole(sent.ms),
      ]),
      ['plain texts', '', ...cells(plainTexts), '', '', ''],
    ],
  );
});
