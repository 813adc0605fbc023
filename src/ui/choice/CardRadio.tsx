import { View } from 'react-native';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';

import { IconTile } from '../atoms/IconTile';
import { DgKnock } from '../glyphs/glyphs';
import { IconSelect, type GlyphComponent } from '../Icon';
import { flatLook, tileLook } from '../looks';
import { PressableScale } from '../PressableScale';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { pick } from './options';
import { SelectionEdge } from './SelectionEdge';

interface CardRadioProps {
  title: string;
  sub?: string;
  selected: boolean;
  onPress: () => void;
  icon?: GlyphComponent;
  /** The icon stands in the card without a square of its own. */
  bareIcon?: boolean;
  /** Stands out by its border, selected or not. */
  priority?: boolean;
  compact?: boolean;
  testID?: string;
}

/** A card that works as a radio button. */
export function CardRadio({
  title,
  sub,
  selected,
  onPress,
  icon,
  bareIcon = false,
  priority = false,
  compact = false,
  testID,
}: CardRadioProps) {
  const theme = useTheme();
  const { lang } = useI18n();
  const { c } = theme;
  const glyph = icon && <IconSelect as={icon} selected={selected} />;
  const subLine = !compact ? 21 : lang === 'fa' ? 20 : 17;
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      accessibilityLabel={listed(lang, title, sub)}
      onPress={() => pick(selected, onPress)}
      testID={testID}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          minHeight: compact ? 60 : 64,
          paddingVertical: compact ? 9 : 10,
          paddingHorizontal: 14,
          borderRadius: 16,
          overflow: 'hidden',
        },
        selected ? flatLook(theme, 'fill', 'selectedEdgeSoft') : tileLook(theme),
        priority && { borderColor: c.advice },
      ]}
    >
      <SelectionEdge selected={selected} />
      {glyph && (bareIcon ? <DgKnock color="fill">{glyph}</DgKnock> : <IconTile>{glyph}</IconTile>)}
      <View style={{ flex: 1, gap: 2 }}>
        <Txt v="rowLabelStrong">{title}</Txt>
        {sub && (
          <Txt size={compact ? 12 : 12.5} lh={subLine} color="fg2">
            {sub}
          </Txt>
        )}
      </View>
    </PressableScale>
  );
}
