import type { Href } from 'expo-router';

import type { Field } from './fields';

export const HUB_HREF: Href = { pathname: '/profile/about', params: { view: 'hub' } };

export const fieldHref = (field: Field, inSetup = false): Href => ({
  pathname: '/profile/about/[field]',
  params: { field, ...(inSetup && { from: 'setup' }) },
});
