import { Pressable, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { INTEREST_SUBS, type InterestKey, type InterestSubKey } from '@/core/wire/interests';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { Chip } from '@/ui/atoms/Chip';
import { PickDots } from '@/ui/choice/Tile';
import { feedback } from '@/ui/feedback';
import { DownChevron } from '@/ui/glyphs/small-glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { unfold, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useOpened } from '@/ui/use-opened';

import { Rising } from '../Rising';

export const countUnder = (parent: InterestKey, picked: readonly InterestSubKey[]): number =>
  picked.filter((sub) => INTEREST_SUBS[parent].includes(sub)).length;

interface InterestPanelProps {
  parent: InterestKey;
  icon: GlyphComponent;
  picked: readonly InterestSubKey[];
  onToggle: (sub: InterestSubKey) => void;
  onClose: () => void;
}

/** An opened interest with its details to pick from. */
export function InterestPanel({ parent, icon, picked, onToggle, onClose }: InterestPanelProps) {
  const theme = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const panel = useOpened();
  const label = t(`j3.int.${parent}`);
  const count = countUnder(parent, picked);

  return (
    <Animated.View
      ref={panel}
      entering={unfold(rm)}
      testID={`interest-panel-${parent}`}
      style={[styles.panel, flatLook(theme, 'raised', 'selectedEdgeSoft')]}
    >
      <Pressable
        accessibilityRole="button"
        aria-expanded
        accessibilityLabel={listed(lang, label, count > 0 && t('common.picked', { count }))}
        onPress={onClose}
        testID={`interest-panel-${parent}-close`}
        style={styles.header}
      >
        <Icon as={icon} size={22} weight="fill" />
        <Txt v="rowLabelStrong">{label}</Txt>
        <PickDots count={count} />
        <View style={styles.chevron}>
          <DownChevron />
        </View>
      </Pressable>
      <View style={styles.chips}>
        {INTEREST_SUBS[parent].map((sub, index) => (
          <Rising key={sub} index={index}>
            <Chip
              icon={icon}
              label={t(`j3.int.${sub}`)}
              selected={picked.includes(sub)}
              onPress={() => {
                feedback('select');
                onToggle(sub);
              }}
              testID={`interest-${sub}`}
            />
          </Rising>
        ))}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 12, paddingBottom: 12, borderRadius: 18, transformOrigin: 'top' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 52, paddingHorizontal: 2 },
  chevron: { marginStart: 'auto', transform: [{ rotate: '180deg' }] },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 7 },
});
