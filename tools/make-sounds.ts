// Writes the app's four short sounds: npx tsx tools/make-sounds.ts
import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const RATE = 44_100;
const ATTACK = 0.02;
const RELEASE = 0.06;

/** Times in seconds: fall is how long the note takes to sink to a third. It may slide in from another pitch. */
type Note = { at: number; hz: number; fall: number; gain?: number; from?: number };
type Sound = { length: number; peak: number; notes: Note[] };

const [E4, A4, B4, E5, GIS5, B5, E6] = [329.63, 440, 493.88, 659.26, 830.61, 987.77, 1318.51];

const SOUNDS: Record<string, Sound> = {
  // A look up, and one back.
  'quorel-glance': {
    length: 0.9,
    peak: 0.5,
    notes: [
      { at: 0, hz: B4, fall: 0.16 },
      { at: 0.13, hz: E5, fall: 0.24 },
      { at: 0.135, hz: E4, fall: 0.2, gain: 0.35 },
    ],
  },
  'quorel-glance-short': {
    length: 0.4,
    peak: 0.45,
    notes: [
      { at: 0, hz: B4, fall: 0.06, gain: 0.8 },
      { at: 0.07, hz: E5, fall: 0.1 },
    ],
  },
  'quorel-glance-soft': {
    length: 0.35,
    peak: 0.25,
    notes: [{ at: 0, hz: A4, fall: 0.08, from: 415.3 }],
  },
  // The eye closes with a small slide, and the rays sparkle after it.
  'quorel-wink': {
    length: 0.8,
    peak: 0.5,
    notes: [
      { at: 0, hz: E5, fall: 0.12, from: B4 },
      { at: 0.1, hz: GIS5, fall: 0.14, gain: 0.6 },
      { at: 0.16, hz: B5, fall: 0.16, gain: 0.45 },
      { at: 0.22, hz: E6, fall: 0.18, gain: 0.25 },
    ],
  },
};

/** Overtones as [multiple, loudness]; the higher, the sooner gone, like a wooden bar struck softly. */
const OVERTONES = [
  [1, 1],
  [2, 0.22],
  [3, 0.08],
  [4, 0.03],
];

function play(into: Float64Array, { at, hz, fall, gain = 1, from = hz }: Note) {
  let turn = 0;
  for (let i = Math.round(at * RATE); i < into.length; i++) {
    const t = i / RATE - at;
    turn += (hz + (from - hz) * Math.exp(-t / 0.02)) / RATE;
    const swell = t < ATTACK ? (1 - Math.cos((Math.PI * t) / ATTACK)) / 2 : 1;
    for (const [multiple, loudness] of OVERTONES) {
      const level = gain * loudness * swell * Math.exp((-t * multiple) / fall);
      into[i] += level * Math.sin(2 * Math.PI * turn * multiple);
    }
  }
}

function render({ length, peak, notes }: Sound): Int16Array {
  const wave = new Float64Array(Math.round(length * RATE));
  for (const note of notes) play(wave, note);
  const loudest = wave.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const last = wave.length - 1;
  return Int16Array.from(wave, (value, i) => {
    const release = Math.min(1, (last - i) / (RELEASE * RATE));
    return Math.round((value / loudest) * peak * release * 32_767);
  });
}

/** Mono, 16 bit. */
function wav(samples: Int16Array): Buffer {
  const head = Buffer.alloc(44);
  head.write('RIFF', 0);
  head.writeUInt32LE(36 + samples.byteLength, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(RATE, 24);
  head.writeUInt32LE(RATE * 2, 28);
  head.writeUInt16LE(2, 32);
  head.writeUInt16LE(16, 34);
  head.write('data', 36);
  head.writeUInt32LE(samples.byteLength, 40);
  return Buffer.concat([head, Buffer.from(samples.buffer)]);
}

const folder = fileURLToPath(new URL('../assets/sounds/', import.meta.url));
mkdirSync(folder, { recursive: true });
for (const [name, sound] of Object.entries(SOUNDS)) {
  writeFileSync(`${folder}${name}.wav`, wav(render(sound)));
  console.log(`${name}.wav, ${sound.length} s`);
}
