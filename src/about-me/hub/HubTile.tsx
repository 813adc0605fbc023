import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { DotSpring } from '@/ui/DotSpring';
import { DgKnock } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { riseItem, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { Field } from '../fields';
import { HookahIcon } from '../HookahIcon';
import { HUB_ICON } from '../icons';

interface HubTileProps {
  field: Field;
  /** Its place in the grid. */
  index: number;
  line: string;
  filled: boolean;
  onPress: () => void;
}

export function HubTile({ field, index, line, filled, onPress }: HubTileProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const label = t(`about.tile.${field}`);
  const ground = filled ? 'inkButton' : 'raised';
  const ink = filled ? 'onInkButton' : 'fg';
  const glyph = { color: ink, weight: filled ? 'fill' : 'regular' } as const;
  return (
    <Animated.View entering={riseItem(rm, index)} style={styles.grow}>
      <PressableScale
        accessibilityLabel={filled ? t('about.hub.tileValue', { label, value: line }) : label}
        onPress={onPress}
        testID={`about-tile-${field}`}
        style={[
          styles.tile,
          {
            backgroundColor: c[ground],
            borderColor: filled ? c.inkButton : c.control,
            borderStyle: filled ? 'solid' : 'dashed',
          },
        ]}
      >
        {filled ? (
          <DotSpring size={8} color={c.verified} style={styles.dot} />
        ) : (
          <View style={[styles.plus, { backgroundColor: c.fill }]}>
            <Icon as={PlusIcon} size={10} weight="bold" color="fg2" />
          </View>
        )}
        <View style={styles.icons}>
          <DgKnock color={ground}>
            <Icon as={HUB_ICON[field]} size={field === 'smoking' ? 20 : 22} {...glyph} />
            {field === 'smoking' && <Icon as={HookahIcon} size={18} {...glyph} />}
          </DgKnock>
        </View>
        <Txt size={12.5} lh={18} weight={700} color={ink} align="center">
          {label}
        </Txt>
        <Txt
          size={12}
          lh={17}
          color={filled ? ink : 'fg3'}
          align="center"
          numberOfLines={2}
          style={filled && styles.quiet}
        >
          {line}
        </Txt>
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
  tile: {
    flexGrow: 1,
    minHeight: 86,
    paddingTop: 12,
    paddingBottom: 8,
    paddingHorizontal: 6,
    gap: 2,
    borderRadius: 16,
    borderWidth: 1,
  },
  icons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2, height: 24 },
  dot: { position: 'absolute', top: 9, end: 9 },
  plus: { position: 'absolute', top: 6, end: 6, padding: 4, borderRadius: 9 },
  quiet: { opacity: 0.8 },
});
