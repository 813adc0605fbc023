import {
  BIRTHDAY_DESIGNS,
  BIRTHDAY_TEXT_MAX,
  SONG_FIELD_MAX,
  type BirthdayWish,
  type Song,
} from '@/core/wire/games';

import { fieldsOf, oneOf } from '../../../kit/fields';
import { DAY, tehranDate } from '../../../kit/time';
import { illegal, words, type Rules } from './rules';

/** The date of the Saturday on which the week began in Tehran. */
export function weekOf(at: number): string {
  const sinceSaturday = (new Date(tehranDate(at)).getUTCDay() + 1) % 7;
  return tehranDate(at - sinceSaturday * DAY);
}

export const SONG = { title: words(SONG_FIELD_MAX), artist: words(SONG_FIELD_MAX) };

const FAVOURITES = {
  fa: { title: 'مرغ سحر', artist: 'شجریان' },
  en: { title: 'Morgh-e Sahar', artist: 'Shajarian' },
};

/** One song each; the host's comes with the invitation and stands first. */
export const playlist: Rules<{ week: string; songs: Song[] }> = {
  start: (invitation, { service }) => ({
    week: weekOf(service.now()),
    songs: [fieldsOf<Song>(invitation, SONG)],
  }),
  toMove: ({ songs }) => (songs.length < 2 ? ['guest'] : []),
  play({ songs }, _side, move) {
    if (move.type !== 'song') illegal('title');
    songs.push({ title: move.title, artist: move.artist });
  },
  view: ({ week, songs }, side) => ({
    kind: 'playlist',
    week,
    songs: songs.map((song, place) => ({ ...song, mine: (place === 0) === (side === 'host') })),
  }),
  choose: (_list, _side, { language }) => ({ type: 'song', ...FAVOURITES[language] }),
};

/** Over as soon as it is sent. */
export const birthdayCard: Rules<BirthdayWish> = {
  start: (invitation) =>
    fieldsOf<BirthdayWish>(invitation, { design: oneOf(BIRTHDAY_DESIGNS), text: words(BIRTHDAY_TEXT_MAX) }),
  toMove: () => [],
  play: () => illegal('kind'),
  view: (wish) => ({ kind: 'birthday_card', ...wish }),
  choose: () => illegal('kind'),
};
