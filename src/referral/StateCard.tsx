import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Button } from '@/ui/controls/Button';
import type { GlyphComponent } from '@/ui/Icon';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface StateCardProps {
  icon: GlyphComponent;
  title: string;
  body: string;
  onRetry?: () => void;
  testID: string;
}

/** Takes the place of a code that can't be shown. */
export function StateCard({ icon, title, body, onRetry, testID }: StateCardProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <View testID={testID} style={[styles.card, { borderColor: c.edge, backgroundColor: c.raised }]}>
      <IconTile icon={icon} />
      <Txt size={16} weight={900} align="center" accessibilityRole="header">
        {title}
      </Txt>
      <Txt size={14} lh={24} color="fg2" align="center">
        {body}
      </Txt>
      {onRetry && (
        <Button
          kind="ink"
          size={44}
          label={t('j11b.ref.error.retry')}
          onPress={onRetry}
          testID="referral-retry"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 10,
    padding: 20,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 20,
  },
});
