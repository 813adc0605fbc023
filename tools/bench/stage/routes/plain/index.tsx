import { Image } from 'expo-image';
import { router } from 'expo-router';
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { VirtualList } from '@/platform/view/virtual-list';

const ROW = 660;

interface Person {
  id: string;
  name: string;
  photo: string;
}

/** The simplest feed: a picture and a name a page, and a button that fades the first away. */
export default function Feed() {
  const [people, setPeople] = useState<Person[]>(() => JSON.parse(localStorage.people));
  const shown = useSharedValue(1);
  const fading = useAnimatedStyle(() => ({ opacity: shown.get() }));

  function next() {
    setPeople((all) => all.slice(1));
    shown.set(withTiming(1, { duration: 420 }));
  }
  const like = () =>
    shown.set(
      withDelay(
        660,
        withTiming(0, { duration: 700 }, () => scheduleOnRN(next)),
      ),
    );

  return (
    <View style={{ flex: 1 }}>
      <Animated.View style={[{ height: ROW }, fading]}>
        <VirtualList<Person>
          testID="feed"
          data={people}
          getItem={(all, index) => all[index]}
          getItemCount={(all) => all.length}
          getItemLayout={(_, index) => ({ index, length: ROW, offset: index * ROW })}
          pagingEnabled
          windowSize={5}
          initialNumToRender={2}
          renderItem={({ item: { name, photo } }) => (
            <View style={{ height: ROW }}>
              <Text
                testID="card-name"
                onPress={() => router.push({ pathname: '/plain/person' as never, params: { photo } })}
              >
                {name}
              </Text>
              <Image source={photo} style={{ flex: 1 }} />
            </View>
          )}
        />
      </Animated.View>
      <Pressable testID="interested" onPress={like} style={{ height: 48 }} />
    </View>
  );
}
