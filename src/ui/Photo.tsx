import { Image, type ImageProps } from 'expo-image';
import { useEffect } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Dg } from './glyphs/glyphs';
import { D } from './motion';
import { useTheme } from './theme';

/** Where a face is in most portraits. */
const FOCUS = { left: '50%', top: '22%' } as const;

interface PhotoProps extends Pick<ImageProps, 'recyclingKey' | 'blurRadius' | 'transition' | 'style'> {
  uri: string | null | undefined;
}

/** A person's photo, cropped to fill the view it stands in. */
export function Photo({ uri, transition = D.base, style, ...image }: PhotoProps) {
  if (!uri) return null;
  return (
    <Image
      {...image}
      source={uri}
      alt=""
      accessible={false}
      contentFit="cover"
      contentPosition={FOCUS}
      transition={transition}
      cachePolicy="memory-disk"
      loading="eager"
      draggable={false}
      style={[StyleSheet.absoluteFill, style]}
    />
  );
}

/** Fetches a photo that is about to be shown. */
export function usePrefetched(uri: string | undefined): void {
  useEffect(() => {
    if (uri) void Image.prefetch(uri, 'memory-disk');
  }, [uri]);
}

/** Without a photo a sign of a person: an empty disc would look as if one were still to come. */
export function RoundPhoto({
  uri,
  size,
  style,
}: {
  uri: string | null;
  size: number;
  style?: StyleProp<ViewStyle>;
}) {
  const { c } = useTheme();
  return (
    <View
      style={[
        styles.disc,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: c.well },
        style,
      ]}
    >
      {uri ? <Photo uri={uri} /> : <Dg name="profile" size={size / 2} color="fg3" />}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
