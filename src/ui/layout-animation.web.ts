import { FadeIn } from 'react-native-reanimated';
import { Animations } from 'react-native-reanimated/lib/module/layoutReanimation/web/config';

import type { Frame, Timing } from './motion-types';

const presets = new Map<string, typeof FadeIn>();

/** The engine's stand-in for a view that leaves. */
const isLeaving = (node: EventTarget | null) => (node as { isDummy?: boolean } | null)?.isDummy === true;

/**
 * The engine takes any animation's end inside a leaving view for the view's own, and removes it. Where the whole screen
 * goes, two ends in one frame would remove it twice, which throws.
 */
globalThis.document?.addEventListener(
  'animationend',
  (event) => {
    if (!isLeaving(event.target) && event.composedPath().some(isLeaving)) event.stopPropagation();
  },
  true,
);

/**
 * An entering or exiting animation from one look to another.
 * Not a Keyframe as on the phone: in a browser that drops its curve and, some time after it has played,
 * takes its view out of the layout. The engine's own presets do neither, so this registers as one.
 */
export function layoutAnimation(from: Frame, to: Frame, { easing, duration, delay = 0 }: Timing) {
  const Preset = presetOf(`from{${css(from)}}to{${css(to)}}`);
  return new Preset().easing(easing).duration(duration).delay(delay);
}

function presetOf(steps: string): typeof FadeIn {
  const known = presets.get(steps);
  if (known) return known;

  const name = `QuorelMotion${presets.size}`;
  // The engine inserts the rules of all presets once the page has loaded; later ones come with a sheet of their own.
  const rule = `@keyframes ${name}{${steps}}`;
  const sheet = document.createElement('style');
  sheet.textContent = rule;
  document.head.append(sheet);
  Animations[name] = { name, style: rule, duration: 0 };

  const preset = class extends FadeIn {
    static presetName = name;
  };
  presets.set(steps, preset);
  return preset;
}

function css({ opacity, transform }: Frame): string {
  const moves = (transform ?? []).flatMap((move) =>
    Object.entries(move).map(
      ([kind, value]) => `${kind}(${value}${/^(scale|rotate)/.test(kind) ? '' : 'px'})`,
    ),
  );
  return `opacity:${opacity};${moves.length ? `transform:${moves.join(' ')}` : ''}`;
}
