import type { Href } from 'expo-router';

import { FIELDS, type Field } from '@/about-me/fields';
import { fieldHref } from '@/about-me/links';
import { OPTIONAL_SECTIONS, PROFILE_SECTIONS, type Section } from '@/core/profile/completeness';
import { PROMPTS } from '@/core/wire/profile-options';
import type { TextKey } from '@/i18n/translate';

import { sectionHref } from '../links';

export interface ProfileIndexEntry {
  id: string;
  label: TextKey;
  /** Another name that it is found by. */
  alias?: TextKey;
  crumb: readonly [group: TextKey, subgroup: TextKey];
  /** null for what can't be changed. */
  href: Href | null;
  /** The section whose completion it stands for. */
  part?: Section;
}

export const PROFILE_GROUP = 'j3.search.group.profile';
const ABOUT_GROUP = 'j3.search.group.about';
const BASICS = [PROFILE_GROUP, 'j3.search.group.basics'] as const;

const ABOUT_SUBGROUP = {
  height: 'looks',
  weight: 'looks',
  exercise: 'lifestyle',
  smoking: 'lifestyle',
  alcohol: 'lifestyle',
  education: 'background',
  languages: 'background',
  birth_country: 'background',
  religion: 'background',
} as const satisfies Record<Field, string>;

const ofSection = (section: Section) => ({ id: section, part: section, href: sectionHref(section) });

const QUESTIONS = PROMPTS.map((key): ProfileIndexEntry => ({
  id: `prompt-${key}`,
  label: `j3.prompts.${key}`,
  crumb: [PROFILE_GROUP, 'j3.hub.prompts'],
  href: sectionHref('prompts'),
}));

/** Everything of the own profile that can be looked for, in the order of the results. */
export const PROFILE_INDEX: readonly ProfileIndexEntry[] = [
  ...PROFILE_SECTIONS.flatMap((section): ProfileIndexEntry[] => [
    { ...ofSection(section), label: `j3.hub.${section}`, crumb: BASICS },
    ...(section === 'prompts' ? QUESTIONS : []),
  ]),
  { id: 'name-age', label: 'j3.edit.nameAge', crumb: BASICS, href: null },
  ...OPTIONAL_SECTIONS.map((section): ProfileIndexEntry => ({
    ...ofSection(section),
    label: `j3.edit.${section}`,
    alias: section === 'about' ? ABOUT_GROUP : undefined,
    crumb: [PROFILE_GROUP, 'j3.search.group.optional'],
  })),
  ...FIELDS.map((field): ProfileIndexEntry => ({
    id: `about-${field}`,
    label: `about.label.${field}`,
    crumb: [ABOUT_GROUP, `j3.search.group.${ABOUT_SUBGROUP[field]}`],
    href: fieldHref(field),
  })),
];
