import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { IconButton } from '../controls/IconButton';
import { DG } from '../glyphs/glyphs';
import { PrivacyGlyph } from '../glyphs/small-glyphs';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { useFadeRise } from './use-fade-rise';

interface InlineNoteProps {
  text: string;
  title?: string;
  /** Advice for the member's safety. */
  advice?: boolean;
  onClose?: () => void;
}

/** A remark within a form or a list. */
export function InlineNote({ text, title, advice = false, onClose }: InlineNoteProps) {
  const { c, dark, card } = useTheme();
  const { t, lang } = useI18n();
  const enter = useFadeRise();
  return (
    <Animated.View
      accessibilityRole="text"
      style={[
        styles.card,
        { backgroundColor: c.raised, borderColor: advice ? c.advice : c.edge },
        !dark && !advice && card,
        enter,
      ]}
    >
      <View aria-hidden style={styles.glyph}>
        <PrivacyGlyph width={22} color={advice ? 'adviceText' : 'fg2'} />
      </View>
      <View style={styles.texts}>
        {title && <Txt v="rowLabelStrong">{title}</Txt>}
        <Txt size={13.5} lh={lang === 'fa' ? 24 : 22} color="fg2">
          {text}
        </Txt>
      </View>
      {onClose && (
        <IconButton
          icon={DG.close}
          size={32}
          glyph={16}
          color="fg3"
          label={t('common.close')}
          onPress={onClose}
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 10,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 16,
  },
  glyph: { marginTop: 3 },
  texts: { flex: 1, gap: 2 },
});
