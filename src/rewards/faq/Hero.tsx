import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { DotSpring } from '@/ui/DotSpring';
import { ArcDraw } from '@/ui/glyphs/ArcDraw';
import { LeftToRight } from '@/ui/LeftToRight';
import { D, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

export function Hero() {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <Card edged radius={22} gap={2} style={[styles.card, { paddingVertical: 6 }]}>
      <Txt size={15} weight={700} style={styles.beside}>
        {t('j11b.faq.hero.title')}
      </Txt>
      <Txt v="meta" color="fg2" style={[styles.beside, styles.body]}>
        {t('j11b.faq.hero.body')}
      </Txt>
      <View aria-hidden style={styles.drawing}>
        <LeftToRight>
          <Svg width={120} height={88}>
            <Path
              d="M10 84 A70 70 0 0 1 116 30"
              fill="none"
              stroke={c.fg}
              strokeOpacity={0.18}
              strokeWidth={6}
            />
            <ArcDraw
              d="M10 84 A70 70 0 0 1 70 18"
              length={96.7}
              duration={D.story}
              stroke={c.fg}
              strokeWidth={6}
            />
          </Svg>
          <View style={styles.mark}>
            <Txt size={22} lh={28} weight={800} align="center" maxFontSizeMultiplier={1}>
              {t('j11b.faq.hero.mark')}
            </Txt>
          </View>
          <DotSpring size={16} color={c.accent} delay={rm ? 0 : 600} style={styles.dot} />
        </LeftToRight>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 74, justifyContent: 'center', overflow: 'hidden' },
  // Larger text must not run into the drawing.
  beside: { marginEnd: 104 },
  body: { maxWidth: 200 },
  drawing: { position: 'absolute', end: 0, top: -7, width: 120, height: 88, pointerEvents: 'none' },
  mark: { position: 'absolute', left: 42, top: 38, width: 40 },
  dot: { position: 'absolute', left: 62, top: 10 },
});
