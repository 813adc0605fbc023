import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { PrivacyGlyph } from '@/ui/glyphs/small-glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { rise, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface NoteCardProps {
  title?: string;
  body: string;
  bodySize?: number;
  advice?: boolean;
  icon?: GlyphComponent;
  actions?: { label: string; onPress: () => void; primary?: boolean; testID: string }[];
  onDismiss?: () => void;
  testID: string;
  style?: StyleProp<ViewStyle>;
}

/** The app's own word inside a conversation. */
export function NoteCard({
  title,
  body,
  bodySize,
  advice,
  icon,
  actions,
  onDismiss,
  testID,
  style,
}: NoteCardProps) {
  const theme = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const size = bodySize ?? (title ? 13 : 13.5);
  return (
    <Animated.View
      testID={testID}
      accessibilityRole="summary"
      entering={rise(rm)}
      style={[
        styles.card,
        flatLook(theme, 'raised', advice ? 'advice' : 'edge'),
        !!title && styles.titled,
        style,
      ]}
    >
      <View style={styles.glyph}>
        {icon ? <Icon as={icon} size={22} color="fg2" /> : <PrivacyGlyph color={advice ? 'advice' : 'fg2'} />}
      </View>
      <View style={styles.words}>
        {title && (
          <Txt size={14} lh={22} weight={600}>
            {title}
          </Txt>
        )}
        <Txt size={size} lh={size * 1.8} color="fg2">
          {body}
        </Txt>
        {actions && (
          <View style={styles.actions}>
            {actions.map(({ primary, ...action }) => (
              <Button
                key={action.label}
                {...action}
                kind={primary ? 'ink' : 'outline'}
                size={44}
                width="flex"
                labelSize={14}
              />
            ))}
          </View>
        )}
      </View>
      {onDismiss && (
        <IconButton
          testID="j5-first-dismiss"
          icon={DG.close}
          label={t('j5.first.dismiss')}
          size={32}
          glyph={16}
          color="fg3"
          onPress={onDismiss}
          style={styles.dismiss}
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 10, paddingHorizontal: 14, paddingVertical: 12, borderRadius: 16 },
  titled: { minHeight: 77 },
  glyph: { marginTop: 3 },
  words: { flex: 1, gap: 4.5 },
  // Under the glyph too: a narrow phone has no other room for two Persian labels.
  actions: { flexDirection: 'row', gap: 8, marginTop: 5.5, marginStart: -32 },
  dismiss: { marginTop: -5, marginEnd: -6 },
});
