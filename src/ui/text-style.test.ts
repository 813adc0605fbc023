import { describe, expect, it } from 'vitest';

import { typeFixes, typeStyle } from './text-style';
import { normalLineBox, vazirWeight } from './tokens';

describe('type', () => {
  it.each([
    [{ v: 'body' }, 'fa', 15, 26],
    [{ v: 'body' }, 'en', 15, 23],
    [{ v: 'caption' }, 'fa', 13, 21],
    [{ v: 'pill' }, 'fa', 13, 19],
    [{ size: 11, lh: 16 }, 'en', 12, 17],
    [{ v: 'headerTitle', size: 20 }, 'fa', 20, 32],
    [{ v: 'balance' }, 'fa', 34, 40],
  ] as const)('%o in %s stands %i points high in a line of %i', (choice, lang, fontSize, lineHeight) => {
    expect(typeStyle(choice, lang)).toMatchObject({ fontSize, lineHeight });
  });

  it.each([
    [{ v: 'balance' }, 'en', true],
    [{ v: 'balance', tabular: false }, 'en', false],
    [{ v: 'balance' }, 'fa', false],
    [{ tabular: true }, 'fa', false],
  ] as const)('%o in %s has digits of one width: %s', (choice, lang, oneWidth) => {
    expect('fontVariant' in typeStyle(choice, lang)).toBe(oneWidth);
  });

  it('corrects only what the typeface cannot draw in a style', () => {
    expect(typeFixes({ fontWeight: '600', fontSize: 10, lineHeight: 14 }, 'en')).toEqual({
      fontWeight: '700',
      fontSize: 12,
    });
    expect(typeFixes({ color: 'red', fontSize: 13 }, 'fa')).toEqual({});
  });

  it('puts every weight into a face the typeface has', () => {
    const asked = ['normal', 'bold', 600, 800, '350', 349, 199, 'heavy'];
    expect(asked.map(vazirWeight)).toEqual([400, 700, 700, 900, 400, 300, 100, 100]);
  });

  it('knows the natural line of a size', () => {
    expect([12, 15, 18, 24, 34].map(normalLineBox)).toEqual([19, 24, 29, 39, 55]);
  });
});
