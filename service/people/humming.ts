import { dice, pick } from './drawing/brush';
import type { Person } from './people';

const RATE = 11_025;
const HEADER_BYTES = 44;
/** Semitones of a scale near Shur, with its quarter tone. */
const SCALE = [0, 1.5, 3, 5, 7, 8];
const OVERTONES = [1, 0.45, 0.2, 0.08];

/** Sample people have no voice to speak with, so they hum: a tune of their own, of 6 to 14 seconds. */
export const hummingOf = ({ id }: Person) => ({
  path: `/media/people/${id}/voice.wav`,
  seconds: 6 + Math.floor(dice(`${id} breath`)() * 9),
});

export function hum(person: Person): Buffer {
  const r = dice(`${person.id} tune`);
  const keynote = (person.gender === 'man' ? 120 : 210) * (0.9 + r() * 0.2);
  const samples = new Int16Array(hummingOf(person).seconds * RATE);
  let degree = 0;
  for (let start = 0; start < samples.length;) {
    const length = Math.min(Math.round(pick(r, [0.3, 0.3, 0.45, 0.9]) * RATE), samples.length - start);
    const pitch = keynote * 2 ** (SCALE[degree] / 12);
    for (let i = 0; i < length; i++) {
      const angle = 2 * Math.PI * pitch * (i / RATE) + 0.4 * Math.sin(34 * (i / RATE));
      const tone = OVERTONES.reduce((sum, share, n) => sum + share * Math.sin((n + 1) * angle), 0);
      samples[start + i] = 7_000 * tone * Math.sin((Math.PI * i) / length) ** 0.6;
    }
    start += length;
    degree = Math.min(SCALE.length - 1, Math.abs(degree + pick(r, [-2, -1, -1, 1, 1, 2])));
  }
  return wav(Buffer.from(samples.buffer));
}

/** Mono, 16 bits. */
function wav(sound: Buffer): Buffer {
  const header = Buffer.alloc(HEADER_BYTES);
  header.write('RIFF', 0);
  header.writeUInt32LE(HEADER_BYTES - 8 + sound.length, 4);
  header.write('WAVEfmt ', 8);
  [16, 0x1_0001, RATE, RATE * 2, 0x10_0002].forEach((word, n) => header.writeUInt32LE(word, 16 + 4 * n));
  header.write('data', 36);
  header.writeUInt32LE(sound.length, 40);
  return Buffer.concat([header, sound]);
}
