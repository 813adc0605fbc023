import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedProps, useDerivedValue, type SharedValue } from 'react-native-reanimated';
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';

import { useProgress } from '@/ui/scenes/Scene';
import { EASE, sample, type Track } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

import { NightSky } from './NightSky';
import { sceneViewBox } from './view-box';

const LENGTH_MS = 6300;

const LIT = [
  { x: 28, y: 74, delay: 360 },
  { x: 44, y: 74, delay: 420 },
  { x: 270, y: 58, delay: 580 },
  { x: 238, y: 126, delay: 660 },
  { x: 12, y: 166, delay: 740 },
  { x: 44, y: 166, delay: 860 },
  { x: 254, y: 146, delay: 960 },
  { x: 222, y: 166, delay: 1080 },
];

const grid = (columns: number[], rows: number[]) => rows.flatMap((y) => columns.map((x) => ({ x, y })));

const UNLIT = [
  ...grid([12, 28, 44, 60], [74, 94, 146, 166]),
  ...grid([222, 238, 254, 270], [58, 126, 146, 166]),
].filter(({ x, y }) => !LIT.some((lit) => lit.x === x && lit.y === y));

const BULBS = [
  { x: 106.2, y: 38.2, delay: 700 },
  { x: 127.4, y: 42.9, delay: 780 },
  { x: 151, y: 44, delay: 860 },
  { x: 174.6, y: 39.7, delay: 940 },
  { x: 195.8, y: 32.1, delay: 1020 },
];

const disc = (x: number, y: number, r: number) =>
  `M${x - r} ${y} a${r} ${r} 0 1 0 ${2 * r} 0 a${r} ${r} 0 1 0 ${-2 * r} 0 Z`;

// One outline: laid over each other, see-through leaves would darken.
const TREE = [disc(150, 176, 18), disc(134, 184, 14), disc(167, 186, 13), 'M147 186 V204 H153 V186 Z'].join(
  ' ',
);

const HOUSES = 'M0 62 L46 50 L92 62 V204 H0 Z M210 204 V50 A4 4 0 0 1 214 46 H300 V204 Z';

const GLANCE_LEN = 112.7;
const REPLY_LEN = 17.03;

const glance: Track = [
  [1400, 2600],
  [GLANCE_LEN, 0],
];
const headTurn: Track = [
  [2600, 3020],
  [224, 221],
];
const reply: Track = [
  [2900, 3220],
  [0, 1],
];
const steam: Track = [
  [300, 2100, 2100, 3900, 3900, 5700],
  [0, 1, 0, 1, 0, 1],
];

/** Milliseconds since the scene began. */
type Clock = SharedValue<number>;

const AnimatedCircle = Animated.createAnimatedComponent(Circle);
const AnimatedPath = Animated.createAnimatedComponent(Path);
const AnimatedRect = Animated.createAnimatedComponent(Rect);

/** Night between two houses: somebody looks across, and the glance comes back. */
export function BalconiesScene() {
  const { c, dark } = useTheme();
  const progress = useProgress({ duration: LENGTH_MS });
  const clock = useDerivedValue(() => progress.get() * LENGTH_MS);
  const [box, setBox] = useState({ width: 0, height: 0 });
  const seen = sceneViewBox(box.width, box.height);

  const house = dark ? { fill: c.raised } : { fill: c.fg, fillOpacity: 0.07 };
  const pane = dark ? { fill: c.edge } : { fill: c.fg, fillOpacity: 0.1 };
  const leaves = dark ? { fill: c.edge } : { fill: c.fg, fillOpacity: 0.14 };
  const shoulders = { fill: c.fg, fillOpacity: 0.55 };
  const line = { stroke: c.fg, strokeWidth: 1.8, strokeLinecap: 'round', fill: 'none' } as const;

  return (
    <View
      aria-hidden
      testID="scene-balconies"
      onLayout={(event) => setBox(event.nativeEvent.layout)}
      style={StyleSheet.absoluteFill}
    >
      {box.width > 0 && (
        <Svg
          width="100%"
          height="100%"
          viewBox={`${seen.left} ${seen.top} ${seen.width} ${seen.height}`}
          preserveAspectRatio="xMidYMax meet"
        >
          <NightSky top={seen.top} clock={clock} />

          {/* The houses are see-through in the light, and the mountains are not to show in them. */}
          <Path fill={c.well} d={HOUSES} />
          <Path {...house} d={HOUSES} />
          {UNLIT.map(({ x, y }) => (
            <Rect key={`${x} ${y}`} {...pane} x={x} y={y} width={9} height={12} rx={2} />
          ))}
          {LIT.map((lit) => (
            <LitWindow key={lit.delay} {...lit} clock={clock} color={dark ? c.fg : c.raised} />
          ))}

          <Path
            d="M92 62 V34 M210 47 V26"
            stroke={c.fg3}
            strokeWidth={1.4}
            strokeOpacity={0.7}
            strokeLinecap="round"
          />
          <Path
            d="M92 34 A130 130 0 0 0 210 26"
            stroke={c.fg3}
            strokeWidth={0.9}
            strokeOpacity={0.7}
            fill="none"
          />
          {BULBS.map((bulb) => (
            <Bulb key={bulb.x} {...bulb} clock={clock} color={c.fg} />
          ))}
          <Path {...leaves} d={TREE} />

          <Path {...shoulders} d="M66 120 V115 A10 10 0 0 1 86 115 V120 Z" />
          <Balcony x={58} y={120} />
          <Rect x={95} y={112} width={6} height={8} rx={1.5} fill={c.fg} fillOpacity={0.9} />
          <Steam clock={clock} color={c.fg3} />
          <Circle cx={76} cy={99.5} r={7} fill={c.fg} />

          <Path {...shoulders} d="M211 100 V95 A10 10 0 0 1 231 95 V100 Z" />
          <Balcony x={200} y={100} />
          <Neighbour clock={clock} color={c.fg} />
          <Glance clock={clock} look={line} />
          <Reply clock={clock} look={line} />
        </Svg>
      )}
    </View>
  );
}

/** From the start of its top rail. */
function Balcony({ x, y }: { x: number; y: number }) {
  const { c } = useTheme();
  const balusters = [4, 12, 20, 28, 36, 44].map((dx) => `M${x + dx} ${y} V${y + 12}`).join(' ');
  return (
    <G stroke={c.fg} strokeLinecap="round">
      <Path d={`${balusters} M${x} ${y + 12} H${x + 46}`} strokeWidth={1.4} strokeOpacity={0.6} />
      <Path d={`M${x} ${y} H${x + 46}`} strokeWidth={2.4} />
    </G>
  );
}

interface TimedProps {
  x: number;
  y: number;
  delay: number;
  clock: Clock;
  color: string;
}

function LitWindow({ x, y, delay, clock, color }: TimedProps) {
  const light: Track = [
    [delay, delay + 700],
    [0.15, 0.9],
  ];
  const props = useAnimatedProps(() => ({ fillOpacity: sample(light, clock.get(), 0, EASE.out) }));
  return <AnimatedRect x={x} y={y} width={9} height={12} rx={2} fill={color} animatedProps={props} />;
}

function Bulb({ x, y, delay, clock, color }: TimedProps) {
  const pop: Track = [
    [delay, delay + 420],
    [0, 1],
  ];
  const props = useAnimatedProps(() => {
    const size = sample(pop, clock.get(), 0, EASE.spring);
    return { r: 2.6 * (0.4 + 0.6 * size), fillOpacity: Math.min(1, size) };
  });
  return <AnimatedCircle cx={x} cy={y} fill={color} animatedProps={props} />;
}

function Steam({ clock, color }: Pick<TimedProps, 'clock' | 'color'>) {
  const props = useAnimatedProps(() => {
    const risen = sample(steam, clock.get(), 0, EASE.out);
    return {
      strokeDashoffset: 24 * (1 - risen),
      strokeOpacity: 0.8 * (risen < 0.4 ? risen / 0.4 : (1 - risen) / 0.6),
    };
  });
  return (
    <AnimatedPath
      d="M98 110 C94 105 102 99 98 94"
      stroke={color}
      strokeWidth={1.2}
      strokeLinecap="round"
      strokeDasharray={[24, 24]}
      fill="none"
      animatedProps={props}
    />
  );
}

function Neighbour({ clock, color }: Pick<TimedProps, 'clock' | 'color'>) {
  const props = useAnimatedProps(() => ({ cx: sample(headTurn, clock.get(), 0, EASE.turn) }));
  return <AnimatedCircle cy={79.5} r={7} fill={color} animatedProps={props} />;
}

interface LineProps {
  clock: Clock;
  look: { stroke: string; strokeWidth: number; strokeLinecap: 'round'; fill: string };
}

function Glance({ clock, look }: LineProps) {
  const props = useAnimatedProps(() => {
    const offset = sample(glance, clock.get(), 0, EASE.turn);
    // A round cap would show as a dot before the line begins.
    return { strokeDashoffset: offset, strokeOpacity: offset < GLANCE_LEN ? 1 : 0 };
  });
  return (
    <AnimatedPath
      {...look}
      d="M88 95 A130 130 0 0 1 196 78"
      strokeDasharray={[GLANCE_LEN, GLANCE_LEN]}
      animatedProps={props}
    />
  );
}

function Reply({ clock, look }: LineProps) {
  const props = useAnimatedProps(() => {
    const drawn = sample(reply, clock.get(), 0, EASE.turn);
    return { strokeDashoffset: REPLY_LEN * (1 - drawn), strokeOpacity: drawn };
  });
  return (
    <AnimatedPath
      {...look}
      d="M208 71 A14 14 0 0 0 208 87"
      strokeDasharray={[REPLY_LEN, REPLY_LEN]}
      animatedProps={props}
    />
  );
}
