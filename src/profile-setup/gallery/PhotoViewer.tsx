import { useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { D } from '@/ui/motion';
import { ModalWindow } from '@/ui/overlay/ModalWindow';
import { useOpening } from '@/ui/overlay/use-opening';
import { Picture } from '@/ui/Photo';
import { onPhoto } from '@/ui/theme';

interface PhotoViewerProps {
  /** Open while there is one. */
  url: string | null | undefined;
  onClose: () => void;
}

/** One photo, whole, over everything else. */
export function PhotoViewer({ url, onClose }: PhotoViewerProps) {
  const { t } = useI18n();
  const insets = useSafeAreaInsets();
  const { drawn, progress } = useOpening(Boolean(url), { in: D.base, out: D.retract });
  // The photo stays while the window fades out.
  const [photo, setPhoto] = useState(url);
  if (url && url !== photo) setPhoto(url);

  const fade = useAnimatedStyle(() => ({ opacity: progress.get() }));
  if (!drawn) return null;
  return (
    <ModalWindow kind="overlay" tapKey="photo-viewer" onBack={onClose}>
      <Animated.View style={[styles.ground, fade]}>
        <Picture
          source={photo}
          contentFit="contain"
          accessibilityLabel={t('j3.photos.menu.view')}
          style={StyleSheet.absoluteFill}
        />
        <IconButton
          icon={DG.close}
          label={t('common.close')}
          variant="close"
          onPress={onClose}
          testID="photo-viewer-close"
          style={[styles.close, { top: insets.top + 8 }]}
        />
      </Animated.View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: onPhoto.viewer },
  close: { position: 'absolute', end: 16 },
});
