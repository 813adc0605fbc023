import { expect, test } from 'vitest';

import { basicsRequest, savedEssentials, withGender } from './essentials';

const tehran = { id: 1, name: 'تهران', nameEn: 'Tehran', source: 'city' } as const;

test('whom to see follows the own gender until the member has chosen', () => {
  const man = withGender(savedEssentials('fa', null), 'man');
  expect(man.showMe).toBe('woman');
  expect(withGender(man, 'another').showMe).toBeNull();
  expect(withGender({ ...man, showMe: 'man', chosen: true }, 'another').showMe).toBe('man');
  const saved = savedEssentials('fa', { firstName: 'آرش', gender: 'man', showMe: 'man', city: null });
  expect(withGender(saved, 'woman').showMe).toBe('man');
});

test('a city that the phone found is sent as found, not by its id', () => {
  const form = savedEssentials('en', { firstName: ' Nasim ', gender: 'woman', showMe: 'man', city: tehran });
  const who = { firstName: 'Nasim', gender: 'woman', showMe: 'man' };
  expect(form.city?.name).toBe('Tehran');
  expect(basicsRequest(form)).toEqual({ ...who, cityId: 1 });
  expect(basicsRequest({ ...form, city: { id: 1, name: 'Tehran', source: 'device' } })).toEqual({
    ...who,
    location: 'device',
  });
  expect(basicsRequest({ ...form, city: null })).toBeNull();
});
