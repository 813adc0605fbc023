import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { StyleSheet, View } from 'react-native';

import { faceBorn, faceJob } from '@/cards/play/face-lines';
import { faceJobIcon } from '@/cards/play/icons';
import type { GameFace } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { Icon } from '@/ui/Icon';
import { typeRules } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const DOT_ROOM = 11;

/** What someone does and when they were born, as far as they tell: in one line where there is room. */
export function FaceFacts({ face, glyph }: { face: GameFace; glyph: 13 | 15 }) {
  const { lang } = useI18n();
  const facts = [
    { icon: faceJobIcon(face), text: faceJob(lang, face) },
    { icon: CalendarBlankIcon, text: faceBorn(lang, face) },
  ].filter(({ text }) => text);
  if (!facts.length) return null;
  return (
    <View style={styles.clip}>
      <View style={styles.row}>
        {facts.map(({ icon, text }) => (
          <View key={text} style={styles.fact}>
            <Txt aria-hidden size={12} lh={19} color="placeholder" align="center" style={styles.dot}>
              ·
            </Txt>
            <Icon as={icon} size={glyph} color="fg2" />
            <Txt
              size={12}
              lh={19}
              weight={500}
              color="fg2"
              numberOfLines={1}
              maxFontSizeMultiplier={typeRules.tightScale}
              style={styles.text}
            >
              {text}
            </Txt>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Every fact has a dot before it, and that of a line's first falls outside.
  clip: { overflow: 'hidden' },
  row: { flexDirection: 'row', flexWrap: 'wrap', marginStart: -DOT_ROOM },
  fact: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  dot: { width: DOT_ROOM, flexShrink: 0 },
  text: { flexShrink: 1, marginStart: 4 },
});
