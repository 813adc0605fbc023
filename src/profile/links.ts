import type { Href } from 'expo-router';

import type { Section } from '@/core/profile/completeness';

/** Where a section of the own profile is changed. */
export function sectionHref(section: Section): Href {
  if (section === 'photos') return '/profile/photos';
  if (section === 'about') return '/profile/about';
  return { pathname: '/profile/edit', params: { focus: section } };
}
