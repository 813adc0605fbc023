import { Image, type ImageProps } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { backoff } from '@/core/backoff';
import { useOnline } from '@/core/use-online';

import { Dg } from './glyphs/glyphs';
import { D } from './motion';
import { useTheme } from './theme';

interface PictureProps extends ImageProps {
  source: string | null | undefined;
}

/** A picture from the service. One that can't be loaded is asked for again: the line may have been dead. */
export function Picture({ source, ...image }: PictureProps) {
  const online = useOnline();
  const [again, setAgain] = useState({ source, tries: 0 });
  const [failed, setFailed] = useState('');
  // Another picture in its place has no tries yet, and may have been fetched ahead under its own address.
  const tries = again.source === source ? again.tries : 0;
  // Under another address it is loaded anew, and what stands here stays until then.
  const address = source && tries ? `${source}#${tries}` : source;
  useEffect(() => {
    if (failed !== address || !online) return;
    const timer = setTimeout(() => setAgain({ source, tries: tries + 1 }), backoff(tries + 1));
    return () => clearTimeout(timer);
  }, [failed, address, source, tries, online]);
  return <Image {...image} source={address} onError={() => setFailed(address ?? '')} />;
}

/** Where a face is in most portraits. */
const FOCUS = { left: '50%', top: '22%' } as const;

interface PhotoProps extends Pick<ImageProps, 'recyclingKey' | 'blurRadius' | 'transition' | 'style'> {
  /** Null when the person has none, undefined until that is known. */
  uri: string | null | undefined;
}

/** A person's photo, cropped to fill the view it stands in; without one, a sign of a person. */
export function Photo({ uri, transition = D.base, style, ...image }: PhotoProps) {
  if (uri === undefined) return null;
  if (!uri) return <NoPhoto />;
  return (
    <Picture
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

const SIGN = 72;

/** An empty ground would look as if a photo were still to come. */
function NoPhoto() {
  const [room, setRoom] = useState(0);
  return (
    <View
      // A screen that is put away measures nothing.
      onLayout={({ nativeEvent: { layout } }) =>
        layout.width > 0 && setRoom(Math.min(layout.width, layout.height))
      }
      style={[StyleSheet.absoluteFill, styles.centred]}
    >
      {room > 0 && <Dg name="profile" size={Math.min(SIGN, Math.round(room / 2))} color="fg3" />}
    </View>
  );
}

/** Fetches a photo that is about to be shown. */
export function usePrefetched(uri: string | undefined): void {
  useEffect(() => {
    if (uri) void Image.prefetch(uri, 'memory-disk');
  }, [uri]);
}

export function RoundPhoto({
  uri,
  size,
  style,
}: Pick<PhotoProps, 'uri'> & { size: number; style?: StyleProp<ViewStyle> }) {
  const { c } = useTheme();
  return (
    <View
      style={[
        styles.centred,
        styles.disc,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: c.well },
        style,
      ]}
    >
      {uri === null ? <Dg name="profile" size={size / 2} color="fg3" /> : <Photo uri={uri} />}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  disc: { overflow: 'hidden' },
});
