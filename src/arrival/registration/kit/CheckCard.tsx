import { Pressable, StyleSheet, View } from 'react-native';

import { Dg } from '@/ui/glyphs/glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface CheckCardProps {
  checked: boolean;
  onToggle: () => void;
  title: string;
  meta: string;
  link?: { label: string; onPress: () => void };
  error?: boolean;
  testID?: string;
}

const LINK_SLOP = { top: 12, bottom: 12, left: 6, right: 6 };

/** A card that is one checkbox. */
export function CheckCard({ checked, onToggle, title, meta, link, error = false, testID }: CheckCardProps) {
  const { c } = useTheme();
  const edge = error ? c.error : c.control;
  return (
    <View style={[styles.card, { backgroundColor: c.raised, borderColor: edge }]}>
      {/* Beneath the content, not around it: a link inside a checkbox is out of the screen reader's reach. */}
      <Pressable
        accessibilityRole="checkbox"
        accessibilityLabel={title}
        accessibilityHint={meta}
        aria-checked={checked}
        onPress={onToggle}
        testID={testID}
        style={StyleSheet.absoluteFill}
      />
      <View
        style={[
          styles.box,
          checked ? { backgroundColor: c.fg, borderColor: c.fg } : { borderColor: error ? c.error : c.fg2 },
        ]}
      >
        {checked && <Dg name="check" size={16} color="canvas" />}
      </View>
      <View style={styles.texts}>
        <Txt size={15} lh={24} weight={700} aria-hidden style={styles.untouched}>
          {title}
        </Txt>
        <View style={styles.metaLine}>
          <Txt size={13} lh={20} color="fg2" aria-hidden style={styles.untouched}>
            {link ? `${meta} · ` : meta}
          </Txt>
          {link && (
            <PressableScale
              accessibilityRole="link"
              accessibilityLabel={link.label}
              onPress={link.onPress}
              hitSlop={LINK_SLOP}
              testID={testID && `${testID}-read`}
            >
              <Txt size={13} lh={20} color="fg2" style={styles.link}>
                {link.label}
              </Txt>
            </PressableScale>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, padding: 14, borderWidth: 1, borderRadius: 16 },
  box: {
    width: 24,
    height: 24,
    borderWidth: 1.5,
    borderRadius: 7,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  texts: { flex: 1, gap: 2, pointerEvents: 'box-none' },
  metaLine: { flexDirection: 'row', flexWrap: 'wrap', pointerEvents: 'box-none' },
  untouched: { pointerEvents: 'none' },
  link: { textDecorationLine: 'underline' },
});
