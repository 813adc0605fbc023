import { StyleSheet, View } from 'react-native';
import { Circle, Path, Rect } from 'react-native-svg';

import { D } from '@/ui/motion';
import { Layer, Scene, Still, SCENE_H, SCENE_W } from '@/ui/scenes/Scene';
import { APPEAR, EASE } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

const SIZE = 138;
/** The square in the middle of a scene's frame. */
const LEFT = (SCENE_W - 140) / 2;
const TOP = (SCENE_H - 140) / 2;

const LINES = [96, 72, 86, 60];
const LENS = { x: LEFT + 82, y: TOP + 62 };
const STOPS = [0, 0.25, 0.5, 0.75, 1];

/** A lens goes over lines of text and finds a question. */
export function SearchEmptyScene() {
  const { c } = useTheme();
  const { x, y } = LENS;
  return (
    <View aria-hidden style={styles.square}>
      <View style={styles.scene}>
        <Scene testID="scene-search-empty">
          <Still>
            {LINES.map((width, n) => (
              <Rect
                key={width}
                x={LEFT + 22}
                y={TOP + 30 + 20 * n}
                width={width}
                height={7}
                rx={3.5}
                fill={c.edge}
              />
            ))}
          </Still>
          <Layer
            spec={{
              delay: 2400,
              duration: D.glance,
              op: APPEAR,
            }}
          >
            <Path
              d={`M${LEFT + 34} ${TOP + 118} Q${LEFT + 70} ${TOP + 132} ${LEFT + 106} ${TOP + 118}`}
              stroke={c.fg3}
              strokeWidth={2}
              strokeLinecap="round"
              strokeDasharray="4 6"
              fill="none"
            />
          </Layer>
          <Layer
            spec={{
              delay: 200,
              duration: 2400,
              ease: EASE.move,
              tx: [STOPS, [0, -26, 18, -8, 0]],
              ty: [STOPS, [0, 6, -4, 10, 0]],
            }}
            layers={
              <Layer
                spec={{
                  duration: 2600,
                  ease: EASE.out,
                  op: [
                    [0, 0.8, 1],
                    [0, 0, 1],
                  ],
                  ty: [
                    [0, 0.8, 1],
                    [4, 4, 0],
                  ],
                }}
              >
                <Path
                  d={`M${x - 5} ${y - 5} a5.2 5.2 0 1 1 7.6 4.6 q-2.6 1.4 -2.6 4.4`}
                  stroke={c.fg}
                  strokeWidth={2.6}
                  strokeLinecap="round"
                  strokeLinejoin="round"
                  fill="none"
                />
                <Circle cx={x} cy={y + 9} r={1.7} fill={c.fg} />
              </Layer>
            }
          >
            <Circle cx={x} cy={y} r={20} fill={c.raised} fillOpacity={0.85} stroke={c.fg} strokeWidth={3} />
            <Path
              d={`M${x + 14.6} ${y + 14.6} L${x + 28} ${y + 28}`}
              stroke={c.fg}
              strokeWidth={5}
              strokeLinecap="round"
            />
          </Layer>
        </Scene>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  square: { width: SIZE, height: SIZE },
  scene: {
    position: 'absolute',
    start: (SIZE - SCENE_W) / 2,
    top: (SIZE - SCENE_H) / 2,
    transform: [{ scale: SIZE / 140 }],
  },
});
