import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { SheetTop } from '@/ui/controls/headers';
import { Sheet } from '@/ui/overlay/Sheet';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const ACTIONS = ['first', 'move', 'view', 'delete'] as const;
export type PhotoAction = (typeof ACTIONS)[number];

interface PhotoMenuProps {
  open: boolean;
  /** Of the first photo, which can't be made first. */
  isFirst: boolean;
  /** False where "Move" would change nothing. */
  canMove?: boolean;
  onClose: () => void;
  onAction: (action: PhotoAction) => void;
}

export function PhotoMenu({ open, isFirst, canMove = true, onClose, onAction }: PhotoMenuProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  // The rows stay while the menu closes, when no photo is chosen any more.
  const [photo, setPhoto] = useState({ isFirst, canMove });
  if (open && (photo.isFirst !== isFirst || photo.canMove !== canMove)) setPhoto({ isFirst, canMove });
  const offered = { first: !photo.isFirst, move: photo.canMove, view: true, delete: true };
  return (
    <Sheet open={open} onClose={onClose} label={t('j3.photos.options')} ground="overlay" testID="photo-menu">
      <SheetTop />
      <View accessibilityLabel={t('j3.photos.options')}>
        {ACTIONS.filter((action) => offered[action]).map((action) => (
          <Pressable
            key={action}
            accessibilityRole="button"
            // Still on screen while the sheet closes, a second press must not act again.
            onPress={() => open && onAction(action)}
            testID={`photo-menu-${action}`}
            style={({ pressed }) => [styles.row, pressed && { backgroundColor: c.fill }]}
          >
            <Txt v="rowLabel" color={action === 'delete' ? 'errorText' : 'fg'}>
              {t(`j3.photos.menu.${action}`)}
            </Txt>
          </Pressable>
        ))}
      </View>
      <Txt v="hint" color="fg3">
        {t('j3.photos.menu.note')}
      </Txt>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    marginHorizontal: -10,
    paddingHorizontal: 10,
    borderRadius: 12,
    justifyContent: 'center',
  },
});
