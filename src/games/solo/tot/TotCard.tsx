import { StyleSheet } from 'react-native';

import { TOT_ICONS } from '@/cards/play/icons';
import { totAnswer } from '@/cards/play/tot';
import type { TotOption } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { IconSelect } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface TotCardProps {
  choice: TotOption;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** One side of a question. */
export function TotCard({ choice, selected, disabled, onPress }: TotCardProps) {
  const theme = useTheme();
  const { lang } = useI18n();
  const label = totAnswer(lang, choice);
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked: selected, disabled }}
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      testID={`j8-tot-${choice}`}
      style={[
        styles.card,
        flatLook(theme, selected ? 'fill' : 'raised', selected ? 'fg' : theme.dark ? 'edge' : 'raised'),
        !selected && !theme.dark && theme.card,
      ]}
    >
      <IconSelect as={TOT_ICONS[choice]} size={48} selected={selected} />
      <Txt size={17} lh={27} weight={600} align="center">
        {label}
      </Txt>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    maxWidth: 220,
    aspectRatio: 3 / 4,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    padding: 12,
    borderRadius: 24,
  },
});
