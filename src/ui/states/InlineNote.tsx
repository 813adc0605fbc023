import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { DG } from '../glyphs/glyphs';
import { PrivacyGlyph } from '../glyphs/small-glyphs';
import { Icon } from '../Icon';
import { PressableScale } from '../PressableScale';
import { elevation, useTheme } from '../theme';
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
  const { c, dark } = useTheme();
  const { t, lang } = useI18n();
  const enter = useFadeRise();
  const floats = !dark && !advice;
  return (
    <Animated.View
      accessibilityRole="text"
      style={[
        styles.card,
        { backgroundColor: c.raised, borderColor: advice ? c.advice : c.edge },
        floats && { borderColor: 'transparent', boxShadow: elevation[1].light },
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
        <PressableScale
          accessibilityLabel={t('common.close')}
          onPress={onClose}
          hitSlop={6}
          style={styles.close}
        >
          <Icon as={DG.close} size={16} color="fg3" />
        </PressableScale>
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
  close: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
});
