/**
 * Holds a fixed two-level catalogue of interests and the lookups derived from it. `SUBS` is the
 * single table: the type of the sub keys, the flat list and the map from sub to parent all follow
 * from it, so a new entry there reaches each of them. The order of this list decides the order of
 * the flat list and of the result of `parentsOf`.
 */
export const INTEREST_KEYS = [
  'music',
  'film',
  'books',
  'cooking',
  'travel',
  'sport',
  'art',
  'games',
  'nature',
  'tech',
  'home',
  'culture',
] as const;
export type InterestKey = (typeof INTEREST_KEYS)[number];

/**
 * `as const` keeps the literal keys for `InterestSubKey`, while `satisfies` rejects a missing or
 * unknown parent without widening them. Keep a sub under one parent only, because
 * `INTEREST_PARENT` can hold just one.
 */
const SUBS = {
  music: [
    'music_pop',
    'music_rap',
    'music_classical',
    'music_traditional',
    'music_rock',
    'music_jazz',
    'music_electronic',
  ],
  film: ['film_drama', 'film_comedy', 'film_iranian', 'film_doc', 'film_thriller', 'film_anime'],
  books: [
    'books_novel',
    'books_poetry',
    'books_psychology',
    'books_history',
    'books_nonfiction',
    'books_philosophy',
  ],
  cooking: [
    'cooking_home',
    'cooking_cafe',
    'cooking_persian',
    'cooking_street',
    'cooking_baking',
    'cooking_veg',
  ],
  travel: ['travel_nature', 'travel_city', 'travel_road', 'travel_north', 'travel_abroad', 'travel_camp'],
  sport: [
    'sport_football',
    'sport_gym',
    'sport_running',
    'sport_hiking',
    'sport_swimming',
    'sport_yoga',
    'sport_cycling',
  ],
  art: ['art_painting', 'art_photography', 'art_calligraphy', 'art_pottery', 'art_theater', 'art_design'],
  games: ['games_board', 'games_backgammon', 'games_video', 'games_chess', 'games_puzzle', 'games_card'],
  nature: [
    'nature_gardening',
    'nature_desert',
    'nature_beach',
    'nature_birds',
    'nature_stars',
    'nature_picnic',
  ],
  tech: ['tech_programming', 'tech_ai', 'tech_astronomy', 'tech_gadgets', 'tech_startups', 'tech_space'],
  home: ['home_plants', 'home_interior', 'home_minimal', 'home_tea', 'home_pets', 'home_mornings'],
  culture: [
    'culture_nowruz',
    'culture_yalda',
    'culture_poetry_nights',
    'culture_volunteer',
    'culture_languages',
    'culture_museums',
  ],
} as const satisfies Record<InterestKey, readonly string[]>;

export type InterestSubKey = (typeof SUBS)[InterestKey][number];

export const INTEREST_SUBS: Readonly<Record<InterestKey, readonly InterestSubKey[]>> = SUBS;

/**
 * Grouped by parent: the seven music subs come first, so index 7 is 'film_drama'.
 */
export const INTEREST_SUB_KEYS: readonly InterestSubKey[] = INTEREST_KEYS.flatMap(
  (key) => INTEREST_SUBS[key],
);

/**
 * Turns the table round, so 'music_jazz' gives 'music'. `Object.fromEntries` types its keys as
 * plain strings, hence the cast.
 */
export const INTEREST_PARENT = Object.fromEntries(
  INTEREST_KEYS.flatMap((key) => INTEREST_SUBS[key].map((sub) => [sub, key])),
) as Readonly<Record<InterestSubKey, InterestKey>>;

/** The parents that hold one of these, in the table's order. */
export const parentsOf = (subs: readonly InterestSubKey[]): InterestKey[] =>
  INTEREST_KEYS.filter((parent) => subs.some((sub) => INTEREST_PARENT[sub] === parent));

/** The fewest sub-interests a member picks. */
export const MIN_INTEREST_SUBS = 3;
