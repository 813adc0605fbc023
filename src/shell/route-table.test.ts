import { readdirSync } from 'node:fs';

import { expect, test } from 'vitest';

import { ROUTES } from './route-table';

test('the table and the route files name the same screens', () => {
  const files = readdirSync(new URL('../routes', import.meta.url), { recursive: true, encoding: 'utf8' });
  const screens = files
    .filter((file) => file.endsWith('.tsx') && !/(^|\/)[_+]|^dev\/|^index/.test(file))
    .map((file) => ({
      path: `/${file.replace(/^\(\w+\)\/|(\/index)?\.tsx$/g, '')}`,
      arrival: file.startsWith('(arrival)'),
    }));
  expect(new Set(ROUTES.map(({ path, arrival }) => ({ path, arrival })))).toEqual(new Set(screens));
});
