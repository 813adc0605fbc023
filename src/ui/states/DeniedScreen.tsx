import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import type { Permission } from '@/platform/permissions';

import { IconTile } from '../atoms/IconTile';
import { Button } from '../controls/Button';
import { TextLink } from '../links';
import { useBottomGap } from '../Screen';
import { Txt } from '../Txt';

import { PermissionGlyph } from './PermissionGlyph';
import { useFadeRise } from './use-fade-rise';

interface DeniedScreenProps {
  kind: Permission;
  onOpenSettings: () => void;
  onContinue: () => void;
}

/** After a refusal that only the phone's settings can undo. */
export function DeniedScreen({ kind, onOpenSettings, onContinue }: DeniedScreenProps) {
  const { t } = useI18n();
  const paddingBottom = useBottomGap();
  const enter = useFadeRise();
  return (
    <ScrollView testID={`denied-${kind}`} contentContainerStyle={[styles.column, { paddingBottom }]}>
      <Animated.View style={[styles.tile, enter]}>
        <View style={styles.faded}>
          <IconTile size={72}>
            <PermissionGlyph kind={kind} />
          </IconTile>
        </View>
      </Animated.View>
      <Txt v="sheetTitle" align="center" accessibilityRole="header">
        {t(`j9.denied.${kind}.title`)}
      </Txt>
      <Txt size={14} lh={26} color="fg2" align="center">
        {t(`j9.denied.${kind}.body`)}
      </Txt>
      <View style={styles.actions}>
        <Button label={t('j9.denied.openSettings')} onPress={onOpenSettings} testID="denied-settings" />
        <TextLink label={t('j9.denied.continue')} onPress={onContinue} testID="denied-continue" />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Large text on a small phone is taller than the screen.
  column: { flexGrow: 1, justifyContent: 'center', gap: 14, paddingHorizontal: 32 },
  tile: { alignSelf: 'center' },
  faded: { opacity: 0.7 },
  actions: { marginTop: 6, gap: 14 },
});
