import { Text, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';

/** A box that follows the finger. */
export default function Sheet() {
  const y = useSharedValue(0);
  const pan = Gesture.Pan().onUpdate(({ translationY }) => y.set(translationY));
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: y.get() }] }));
  return (
    <View style={{ flex: 1, justifyContent: 'flex-end' }}>
      <GestureDetector gesture={pan}>
        <Animated.View testID="sheet" style={[{ height: 232, backgroundColor: 'silver' }, place]}>
          <Text>People</Text>
        </Animated.View>
      </GestureDetector>
    </View>
  );
}
