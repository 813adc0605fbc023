import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { rise, useRm } from '@/ui/motion';
import { Pressed } from '@/ui/rows/Pressed';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface HubRowProps {
  icon: GlyphComponent;
  title: string;
  value: string;
  done: boolean;
  onPress: () => void;
  delay: number;
  last: boolean;
  testID: string;
}

export function HubRow({ icon, title, value, done, delay, ...row }: HubRowProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const state = t(done ? 'j3.hub.done' : 'j3.hub.add');
  return (
    <Animated.View entering={rise(rm, { delay })}>
      <Pressed {...row} minHeight={58} pad={[2, 8]} label={listed(lang, title, value, state)}>
        {done ? (
          <IconTile icon={icon} set />
        ) : (
          <View style={[styles.empty, { borderColor: c.control }]}>
            <Icon as={icon} size={22} color="fg2" />
          </View>
        )}
        <View style={styles.texts}>
          <Txt v="rowLabel">{title}</Txt>
          <Txt v="meta" color="fg3" numberOfLines={1}>
            {value}
          </Txt>
        </View>
        {done ? (
          <VerifiedBadge label={null} />
        ) : (
          <Txt v="preview" weight={600}>
            {state}
          </Txt>
        )}
        <RowChevron />
      </Pressed>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  empty: {
    width: 40,
    height: 40,
    borderRadius: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1 },
});
