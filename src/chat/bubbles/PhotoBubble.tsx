import { Image } from 'expo-image';
import { createContext, use, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { accountCache } from '@/core/storage';
import type { MessageImage } from '@/core/wire/chat';
import { useI18n } from '@/i18n/use-i18n';
import { useBubbleColors, useBubbleCorners, useSide } from '@/ui/bubbles/bubble-look';
import { PendingRing } from '@/ui/controls/loaders';
import { Dg } from '@/ui/glyphs/glyphs';
import { D } from '@/ui/motion';
import { Picture } from '@/ui/Photo';
import { PressableScale, type PressableScaleProps } from '@/ui/PressableScale';
import { onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { MessageText } from './MessageText';
import type { DeliveryStatus } from './StatusDot';
import { TimeLine } from './TimeLine';

const WIDTH = 200;
/** A blur thins out towards its edge, which is kept outside. */
const BLUR_BLEED = 12;

const revealKey = (id: string) => `chat.reveal.${id}`;

function heightOf({ width, height }: MessageImage): number {
  const aspect = width && height ? height / width : 1.25;
  return Math.round(Math.max(150, Math.min(300, WIDTH * aspect)));
}

/** What holding the message does. The cover takes the touch first, and would show the photo instead. */
export const OnHold = createContext<Pick<PressableScaleProps, 'delayLongPress' | 'onLongPress'>>({});

interface PhotoBubbleProps {
  id: string;
  image: MessageImage;
  own: boolean;
  time: string;
  status?: DeliveryStatus | null;
  /** Covers the picture while it is on its way. */
  overlay?: ReactNode;
}

/** A received photo stays blurred, and its caption hidden, until the member asks to see it. */
export function PhotoBubble({ id, image, own, time, status, overlay }: PhotoBubbleProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const side = useSide();
  const { bg, fg } = useBubbleColors(own);
  const corners = useBubbleCorners(own);
  const onHold = use(OnHold);
  const [revealed, setRevealed] = useState(() => own || accountCache.getBoolean(revealKey(id)) === true);

  const { url, preview } = image;
  const caption = image.caption?.trim();
  const box = [styles.box, corners, { alignSelf: own ? side.mine : side.theirs, backgroundColor: c.well }];

  function reveal() {
    accountCache.set(revealKey(id), true);
    setRevealed(true);
  }

  if (image.removed) {
    return (
      <View testID={`j5-photo-removed-${id}`} style={[box, styles.words]}>
        <Txt size={13.5} color="fg2">
          {t('j5.photo.removed')}
        </Txt>
        <TimeLine time={time} color={c.fg} />
      </View>
    );
  }

  return (
    <View testID={`j5-photo-${id}`} style={[box, caption ? { backgroundColor: bg } : null]}>
      <View style={[styles.area, { height: heightOf(image), backgroundColor: c.well }]}>
        {preview && !(own && url) && (
          <Image source={preview} blurRadius={16} contentFit="cover" aria-hidden style={styles.blurred} />
        )}
        {revealed && url ? (
          <Picture
            source={url}
            contentFit="cover"
            transition={{ duration: D.base, timing: 'ease-out' }}
            accessible
            accessibilityLabel={t('j5.photo.label')}
            style={StyleSheet.absoluteFill}
          />
        ) : revealed || (!url && !preview) ? (
          <PendingRing size={20} />
        ) : (
          <PressableScale
            {...onHold}
            testID={`j5-photo-reveal-${id}`}
            accessibilityLabel={t('j5.photo.show')}
            onPress={reveal}
            style={styles.cover}
          >
            <Dg name="eye" size={26} color={onPhoto.mark} />
            <Txt size={13.5} color={onPhoto.mark} align="center">
              {t('j5.photo.tap')}
            </Txt>
          </PressableScale>
        )}
        {overlay}
        {!overlay && !caption && revealed && (own || url) && (
          <TimeLine time={time} status={status} color={onPhoto.mark} style={styles.pill} />
        )}
      </View>
      {caption && revealed ? (
        <View style={styles.words}>
          <MessageText text={caption} size={15} lh={27} color={fg} />
          {!overlay && <TimeLine time={time} status={status} color={fg} />}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: WIDTH, overflow: 'hidden' },
  area: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  blurred: { position: 'absolute', inset: -BLUR_BLEED },
  cover: {
    position: 'absolute',
    inset: -BLUR_BLEED,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    backgroundColor: onPhoto.veil,
  },
  pill: {
    position: 'absolute',
    bottom: 8,
    end: 10,
    paddingHorizontal: 8,
    borderRadius: 999,
    opacity: 1,
    backgroundColor: onPhoto.close,
  },
  words: { paddingHorizontal: 12, paddingVertical: 8 },
});
