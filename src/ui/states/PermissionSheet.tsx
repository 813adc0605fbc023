import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import type { Permission } from '@/platform/permissions';

import { IconTile } from '../atoms/IconTile';
import { Button } from '../controls/Button';
import { Grabber } from '../controls/Grabber';
import { TextLink } from '../links';
import { Sheet, SheetScrollView } from '../overlay/Sheet';
import { Txt } from '../Txt';

import { LocationDiscoverSheet } from './LocationDiscoverSheet';
import { PermissionGlyph } from './PermissionGlyph';

interface PermissionSheetProps {
  kind: Permission;
  /** Of the location ask; the other kinds have one form. */
  variant?: 'default' | 'discover' | 'precise';
  open: boolean;
  onContinue: () => void;
  onNotNow: () => void;
  onTypeCity?: () => void;
}

/** Says why, before the system asks. */
export function PermissionSheet({
  kind,
  variant = 'default',
  open,
  onContinue,
  onNotNow,
  onTypeCity = onNotNow,
}: PermissionSheetProps) {
  const { t } = useI18n();
  if (kind === 'location' && variant === 'discover') {
    return (
      <LocationDiscoverSheet
        open={open}
        onContinue={onContinue}
        onNotNow={onNotNow}
        onTypeCity={onTypeCity}
      />
    );
  }

  const precise = kind === 'location' && variant === 'precise';
  const texts = precise ? 'j9.perm.location.precise' : (`j9.perm.${kind}` as const);
  const title = t(`${texts}.title`);
  return (
    <Sheet
      open={open}
      onClose={onNotNow}
      label={title}
      padding={{ top: 12, side: 22 }}
      testID={precise ? 'perm-location-precise' : `perm-${kind}`}
    >
      <Grabber style={styles.grabber} />
      <SheetScrollView contentContainerStyle={styles.column}>
        <IconTile size={60}>
          <PermissionGlyph kind={kind} />
        </IconTile>
        <Txt v="sheetTitle" align="center" accessibilityRole="header">
          {title}
        </Txt>
        <Txt size={14} lh={26} color="fg2" align="center">
          {t(`${texts}.body`)}
        </Txt>
      </SheetScrollView>
      <View style={styles.actions}>
        <Button label={t('j9.perm.continue')} onPress={onContinue} testID="perm-continue" />
        <TextLink label={t('common.notNow')} onPress={onNotNow} testID="perm-not-now" />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  grabber: { alignSelf: 'center', marginBottom: 6 },
  column: { alignItems: 'center', gap: 12 },
  actions: { marginTop: 4, gap: 12 },
});
