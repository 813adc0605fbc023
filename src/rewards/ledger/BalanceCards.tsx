import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useTheme, type ColorRole } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

export function BalanceCards({ available, lifetime }: { available: number; lifetime: number }) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <View style={styles.cards}>
      <Balance
        label={t('j11b.available.label')}
        sub={t('j11b.available.sub')}
        value={available}
        ground="inkButton"
        edge="inkButton"
        ink="onInkButton"
        subInk={c.onInkButton}
        testID="balance-available"
      />
      <Balance
        label={t('j11b.lifetime.label')}
        sub={t('j11b.lifetime.sub')}
        value={lifetime}
        ground="raised"
        edge="edge"
        ink="fg"
        subInk={c.fg2}
        testID="balance-lifetime"
      />
    </View>
  );
}

interface BalanceProps {
  label: string;
  sub: string;
  value: number;
  ground: ColorRole;
  edge: ColorRole;
  ink: ColorRole;
  subInk: string;
  testID: string;
}

function Balance({ label, sub, value, ground, edge, ink, subInk, testID }: BalanceProps) {
  const { c } = useTheme();
  const { num } = useI18n();
  return (
    <View
      accessible
      accessibilityLabel={`${label}: ${num(value)}`}
      testID={testID}
      style={[styles.card, { backgroundColor: c[ground], borderColor: c[edge] }]}
    >
      <Txt size={13} weight={500} color={ink}>
        {label}
      </Txt>
      {/* Seven digits still fit half of a narrow screen. */}
      <Txt
        size={30}
        lh={40}
        weight={800}
        tabular
        color={ink}
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={1.2}
      >
        {num(value)}
      </Txt>
      <Txt v="meta" color={subInk} style={ink === 'onInkButton' && styles.faint}>
        {sub}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', gap: 10 },
  card: {
    flex: 1,
    minHeight: 128,
    padding: 16,
    gap: 4,
    borderRadius: 20,
    borderWidth: 1,
  },
  faint: { opacity: 0.8 },
});
