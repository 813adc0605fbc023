import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { TextLink } from '@/ui/links';
import { fadeIn, useRm } from '@/ui/motion';
import { ModalWindow } from '@/ui/overlay/ModalWindow';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import { AttachMenu, type AttachChoice } from './AttachMenu';
import { Composer } from './Composer';
import { useComposerGap } from './composer-look';

interface PhotoPreviewProps {
  uri: string;
  caption: string;
  game: boolean;
  onCaption: (text: string) => void;
  onSend: () => void;
  onDiscard: () => void;
  onAttach: (choice: AttachChoice) => void;
}

/** A last look, and a place for a caption. It stands while it is mounted. */
export function PhotoPreview({
  uri,
  caption,
  game,
  onCaption,
  onSend,
  onDiscard,
  onAttach,
}: PhotoPreviewProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const { top } = useSafeAreaInsets();
  const below = useComposerGap() + useKeyboardHeight();
  const [menuOpen, setMenuOpen] = useState(false);
  const [composerHeight, setComposerHeight] = useState(0);
  const closeMenu = () => setMenuOpen(false);

  return (
    <ModalWindow kind="overlay" tapKey="chat-photo-preview" onBack={menuOpen ? closeMenu : onDiscard}>
      <Animated.View
        testID="j5-attach-preview"
        entering={fadeIn(rm)}
        style={[styles.fill, { backgroundColor: c.canvas, paddingTop: top, paddingBottom: below }]}
      >
        <View style={styles.bar}>
          <IconButton
            testID="j5-preview-cancel"
            icon={DG.close}
            label={t('j5.attach.preview.cancel')}
            hang="start"
            onPress={onDiscard}
          />
          <Txt size={16} weight={900} accessibilityRole="header" style={styles.fill}>
            {t('j5.attach.preview.title')}
          </Txt>
          <TextLink testID="j5-preview-remove" label={t('j5.attach.preview.remove')} onPress={onDiscard} />
        </View>
        <View style={styles.middle}>
          <Image
            source={uri}
            contentFit="contain"
            // It was kept, but its file wasn't.
            onError={onDiscard}
            accessible
            accessibilityLabel={t('j5.photo.label')}
            style={[styles.photo, { backgroundColor: c.well }]}
          />
          <Txt v="caption" color="fg3" align="center">
            {t('j5.attach.preview.note')}
          </Txt>
        </View>
        <Composer
          idPrefix="j5-preview"
          value={caption}
          onChangeText={onCaption}
          onSend={onSend}
          attachOpen={menuOpen}
          onAttach={() => setMenuOpen(!menuOpen)}
          onHeight={setComposerHeight}
        />
        {menuOpen && (
          <AttachMenu
            bottom={composerHeight + below}
            game={game}
            onClose={closeMenu}
            onPick={(choice) => {
              closeMenu();
              onAttach(choice);
            }}
          />
        )}
      </Animated.View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 16 },
  middle: { flex: 1, justifyContent: 'center', gap: 10, paddingHorizontal: 16 },
  photo: { height: 470, minHeight: 120, flexShrink: 1, borderRadius: 22 },
});
