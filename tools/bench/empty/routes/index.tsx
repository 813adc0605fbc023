import { Text } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { io } from 'socket.io-client';
import { create } from 'zustand';

const useStore = create(() => ({ socket: io({ autoConnect: false }) }));

export default function Index() {
  const idle = useStore((state) => state.socket.disconnected);
  return (
    <Animated.View entering={FadeIn}>
      <Svg width={80} height={80}>
        <Circle cx={40} cy={40} r={40} fill="black" />
      </Svg>
      <Text testID="first">{idle ? 'Empty' : ''}</Text>
    </Animated.View>
  );
}
