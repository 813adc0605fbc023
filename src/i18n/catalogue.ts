import { about as enAbout } from './en/about';
import { errors as enErrors } from './en/errors';
import { j1 as enJ1 } from './en/j1';
import { j11b as enJ11b } from './en/j11b';
import { j2 as enJ2 } from './en/j2';
import { j3 as enJ3 } from './en/j3';
import { j4 as enJ4 } from './en/j4';
import { j5 as enJ5 } from './en/j5';
import { j6 as enJ6 } from './en/j6';
import { j7 as enJ7 } from './en/j7';
import { j8 as enJ8 } from './en/j8';
import { j9 as enJ9 } from './en/j9';
import { search as enSearch } from './en/search';
import { searchPeople as enSearchPeople } from './en/search-people';
import { searchSettings as enSearchSettings } from './en/search-settings';
import { shared as enShared } from './en/shared';
import { about as faAbout } from './fa/about';
import { errors as faErrors } from './fa/errors';
import { j1 as faJ1 } from './fa/j1';
import { j11b as faJ11b } from './fa/j11b';
import { j2 as faJ2 } from './fa/j2';
import { j3 as faJ3 } from './fa/j3';
import { j4 as faJ4 } from './fa/j4';
import { j5 as faJ5 } from './fa/j5';
import { j6 as faJ6 } from './fa/j6';
import { j7 as faJ7 } from './fa/j7';
import { j8 as faJ8 } from './fa/j8';
import { j9 as faJ9 } from './fa/j9';
import { search as faSearch } from './fa/search';
import { searchPeople as faSearchPeople } from './fa/search-people';
import { searchSettings as faSearchSettings } from './fa/search-settings';
import { shared as faShared } from './fa/shared';

export type TextKey = keyof typeof en;
export type Catalogue = Readonly<Record<TextKey, string>>;

export const en = {
  ...enShared,
  ...enErrors,
  ...enJ1,
  ...enJ2,
  ...enJ3,
  ...enJ4,
  ...enJ5,
  ...enJ6,
  ...enJ7,
  ...enJ8,
  ...enJ9,
  ...enJ11b,
  ...enAbout,
  ...enSearch,
  ...enSearchPeople,
  ...enSearchSettings,
};

export const fa: Catalogue = {
  ...faShared,
  ...faErrors,
  ...faJ1,
  ...faJ2,
  ...faJ3,
  ...faJ4,
  ...faJ5,
  ...faJ6,
  ...faJ7,
  ...faJ8,
  ...faJ9,
  ...faJ11b,
  ...faAbout,
  ...faSearch,
  ...faSearchPeople,
  ...faSearchSettings,
};
