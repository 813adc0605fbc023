import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Dg } from '@/ui/glyphs/glyphs';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { initialOf } from './row-name';

interface AvatarProps {
  nickname: string | null;
  size: number;
  me?: boolean;
  hidden?: boolean;
  /** First on the podium. */
  lead?: boolean;
}

/** Stands for somebody on the board: a letter, never a face. */
export function Avatar({ nickname, size, me = false, hidden = false, lead = false }: AvatarProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (hidden) {
    return (
      <View style={[styles.middle, circle, styles.dashed, { borderColor: c.fg3 }]}>
        <Dg name="eye-off" size={Math.round(size * 0.4)} color="fg3" />
      </View>
    );
  }
  return (
    <View
      style={[
        styles.middle,
        circle,
        { backgroundColor: lead ? c.inkButton : c.fill },
        lead && !me && softBlob(size, isRTL),
        me && { borderWidth: 2, borderColor: c.fg },
      ]}
    >
      <Txt
        size={Math.round(size * 0.38)}
        lh={Math.round(size * 0.5)}
        weight={900}
        align="center"
        color={lead ? 'onInkButton' : 'fg'}
        maxFontSizeMultiplier={1}
      >
        {initialOf(nickname)}
      </Txt>
    </View>
  );
}

/** The same shape in both directions. */
function softBlob(size: number, isRTL: boolean) {
  const [topLeft, topRight, bottomRight, bottomLeft] = [0.42, 0.56, 0.36, 0.5].map((share) => share * size);
  return {
    borderTopStartRadius: isRTL ? topRight : topLeft,
    borderTopEndRadius: isRTL ? topLeft : topRight,
    borderBottomEndRadius: isRTL ? bottomLeft : bottomRight,
    borderBottomStartRadius: isRTL ? bottomRight : bottomLeft,
  };
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  dashed: { borderWidth: 1.5, borderStyle: 'dashed' },
});
