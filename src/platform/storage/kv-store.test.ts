import { afterEach, describe, expect, test, vi } from 'vitest';

import { openStore } from './kv-store';

/** The part of a browser's localStorage that matters: entries are its own properties. */
function fakeStorage(entries: Record<string, string> = {}) {
  return Object.create(
    {
      getItem(this: Record<string, string>, key: string) {
        return this[key] ?? null;
      },
      setItem(this: Record<string, string>, key: string, value: string) {
        this[key] = value;
      },
      removeItem(this: Record<string, string>, key: string) {
        delete this[key];
      },
    },
    Object.getOwnPropertyDescriptors(entries),
  ) as Storage;
}

afterEach(() => vi.unstubAllGlobals());

describe('a store in the browser', () => {
  test('gives every value back as what it was, after a reload too', () => {
    vi.stubGlobal('localStorage', fakeStorage());
    const store = openStore('a');
    store.set('text', 'true');
    store.set('empty', '');
    store.set('off', false);
    store.set('zero', 0);
    store.set('small', -1.5e-7);

    const reopened = openStore('a');
    expect(reopened.getString('text')).toBe('true');
    expect(reopened.getBoolean('text')).toBeUndefined();
    expect(reopened.getString('empty')).toBe('');
    expect(reopened.getBoolean('off')).toBe(false);
    expect(reopened.getString('off')).toBeUndefined();
    expect(reopened.getNumber('zero')).toBe(0);
    expect(reopened.getNumber('small')).toBe(-1.5e-7);
    expect(reopened.getString('never')).toBeUndefined();
  });

  test('takes damaged entries for missing ones', () => {
    vi.stubGlobal(
      'localStorage',
      fakeStorage({ 'a/number': 'n:abc', 'a/flag': 'b:yes', 'a/old': 'plain', 'a/none': '' }),
    );
    const store = openStore('a');
    expect(store.getNumber('number')).toBeUndefined();
    expect(store.getBoolean('flag')).toBeUndefined();
    expect(store.getString('old')).toBeUndefined();
    expect(store.getString('none')).toBeUndefined();
  });

  test.each(['with localStorage', 'where the browser forbids it'])('empties only itself, %s', (where) => {
    if (where === 'with localStorage') vi.stubGlobal('localStorage', fakeStorage());
    else {
      vi.stubGlobal('localStorage', null);
      Object.defineProperty(globalThis, 'localStorage', {
        configurable: true,
        get() {
          throw new DOMException('Access is denied', 'SecurityError');
        },
      });
    }
    const [device, deviceTwo] = [openStore('device'), openStore('device.2')];
    device.set('one', 1);
    device.set('two', 2);
    deviceTwo.set('one', 3);
    device.clearAll();
    expect([device.getNumber('one'), device.getNumber('two')]).toEqual([undefined, undefined]);
    expect(deviceTwo.getNumber('one')).toBe(3);
  });
});
