import { Image } from 'expo-image';
import { useLocalSearchParams } from 'expo-router';

export default function Person() {
  const { photo } = useLocalSearchParams<{ photo: string }>();
  return <Image source={photo} style={{ flex: 1 }} />;
}
