import {
  PHOTO_PROMPTS,
  STORY_MAX,
  STORY_MIN,
  TRUTH_LINE_MAX,
  TRUTH_WHY_MAX,
  type PhotoStory,
  type Truths,
} from '@/core/wire/games';
import type { Photo } from '@/core/wire/profile';

import { fieldsOf, listOf, oneOf } from '../../../kit/fields';
import { ownPhotos } from '../../photos';
import { anyOf, illegal, words, type Rules, type Side } from './rules';

/** The host knows which of three it is; the guest has one guess. */
interface Riddle {
  guess: number | null;
}

const PLACES = [0, 1, 2];

const guessing: Pick<Rules<Riddle>, 'toMove' | 'play' | 'choose'> = {
  toMove: ({ guess }) => (guess === null ? ['guest'] : []),
  play(riddle, _side, move) {
    if (move.type !== 'guess' || !PLACES.includes(move.index)) illegal('index');
    riddle.guess = move.index;
  },
  choose: () => ({ type: 'guess', index: anyOf(PLACES) }),
};

const knows = ({ guess }: Riddle, side: Side) => side === 'host' || guess !== null;

export const twoTruths: Rules<Riddle & Truths> = {
  ...guessing,

  start(invitation) {
    const told = fieldsOf<Truths>(invitation, {
      lines: listOf(words(TRUTH_LINE_MAX)),
      lie: oneOf(PLACES),
      why: words(TRUTH_WHY_MAX),
    });
    const lines = told.lines.map((line) => line.trim());
    if (lines.length !== 3 || new Set(lines).size !== 3) illegal('lines');
    return { ...told, lines, guess: null };
  },

  view: (riddle, side) => ({
    kind: 'two_truths',
    lines: riddle.lines,
    guess: riddle.guess,
    lie: knows(riddle, side) ? riddle.lie : null,
    why: knows(riddle, side) ? riddle.why : null,
  }),
};

/** Those that the guest can see as well. */
const shownOf = (photos: Photo[]) => photos.filter(({ status }) => status === 'approved');

export const threePhotos: Rules<Riddle & PhotoStory & { photoIds: string[] }> = {
  ...guessing,

  start(invitation, { service, host }) {
    const story = fieldsOf<PhotoStory>(invitation, {
      prompt: oneOf(PHOTO_PROMPTS),
      photo: oneOf(PLACES),
      text: words(STORY_MAX, STORY_MIN),
    });
    // `photo` is a place in the profile, whatever becomes of the photos before it.
    const photos = shownOf(ownPhotos(service, host).slice(0, PLACES.length));
    if (photos.length < PLACES.length) illegal('photo');
    return { ...story, photoIds: photos.map(({ id }) => id), guess: null };
  },

  view(riddle, side, { service, host }) {
    // One that was removed since leaves its place empty.
    const shown = shownOf(ownPhotos(service, host));
    return {
      kind: 'three_photos',
      prompt: riddle.prompt,
      photos: riddle.photoIds.map((id) => shown.find((photo) => photo.id === id)?.url ?? null),
      guess: riddle.guess,
      answer: knows(riddle, side) ? riddle.photo : null,
      story: knows(riddle, side) ? riddle.text : null,
    };
  },
};
