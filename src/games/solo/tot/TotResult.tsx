import { router } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg from 'react-native-svg';

import { totChip, totChoices } from '@/cards/play/tot';
import type { GameFace, TotAnswers } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { Card } from '@/ui/Card';
import { ArcDraw, arcLengthFrom } from '@/ui/glyphs/ArcDraw';
import { fadeIn, rise, useRm } from '@/ui/motion';
import { RoundPhoto } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

/** What the member chose. */
export function TotChosen({ answers }: { answers: TotAnswers }) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  return (
    <Animated.View entering={rise(rm)} testID="j8-tot-yours">
      <Card edged gap={12}>
        <Txt size={15} lh={24} weight={700} accessibilityRole="header">
          {t('j8.tot.yours')}
        </Txt>
        <View style={styles.chips}>
          {totChoices(answers).map((option) => (
            <View key={option} style={[styles.chip, { borderColor: c.edge }]}>
              <Txt size={13.5} lh={21}>
                {totChip(lang, option)}
              </Txt>
            </View>
          ))}
        </View>
      </Card>
    </Animated.View>
  );
}

/** Those who chose the same. */
export function TotPeople({ people }: { people: GameFace[] }) {
  const { t } = useI18n();
  const rm = useRm();
  const some = people.length > 0;
  return (
    <View style={styles.people} testID="j8-tot-result">
      <Animated.View entering={fadeIn(rm)}>
        <Txt size={16} lh={26} weight={600} accessibilityRole="header">
          {t(some ? 'j8.tot.same' : 'j8.tot.noneYet')}
        </Txt>
      </Animated.View>
      {some && (
        <>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.scroller}
            contentContainerStyle={styles.faces}
          >
            {people.map((face, index) => (
              <MatchFace key={face.id} face={face} index={index} />
            ))}
          </ScrollView>
          <Txt v="caption" lh={21} color="fg3">
            {t('j8.tot.tapHint')}
          </Txt>
        </>
      )}
    </View>
  );
}

const FACE = 74;
/** From the top to the end of the photo's ring. It isn't mirrored. */
const ARC = { d: 'M37 1.5 A35.5 35.5 0 0 1 72.5 37', length: arcLengthFrom(35.5, 37, 1.5, 72.5, 37) };

function MatchFace({ face, index }: { face: GameFace; index: number }) {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <Animated.View entering={rise(rm, { delay: 40 * index })}>
      <PressableScale
        accessibilityLabel={face.firstName}
        onPress={() => router.push({ pathname: '/person/[id]', params: { id: face.id } })}
        testID={`j8-tot-face-${index}`}
        style={styles.face}
      >
        <View style={styles.picture}>
          <RoundPhoto uri={face.photoUrl} size={64} />
          <View style={styles.over}>
            <Svg width={FACE} height={FACE}>
              <ArcDraw {...ARC} delay={120 + 40 * Math.min(index, 5)} stroke={c.fg3} strokeWidth={2} />
            </Svg>
          </View>
        </View>
        <View style={styles.name}>
          <Txt size={13} lh={20} weight={600} numberOfLines={1} style={styles.shrinks}>
            {face.firstName}
          </Txt>
          <VerifiedBadge size={11} />
        </View>
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { minHeight: 34, justifyContent: 'center', paddingHorizontal: 13, borderWidth: 1, borderRadius: 999 },
  people: { gap: 14 },
  scroller: { flexGrow: 0, marginHorizontal: -18 },
  faces: { gap: 10, paddingHorizontal: 18 },
  face: { width: FACE, alignItems: 'center', gap: 4 },
  picture: { width: FACE, height: FACE, alignItems: 'center', justifyContent: 'center' },
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  shrinks: { flexShrink: 1 },
});
