import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { ownPhoto } from '@/core/profile/completeness';
import type { MyProfile } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { GlanceAvatar } from '@/ui/atoms/GlanceAvatar';
import { Card } from '@/ui/Card';
import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { typeRules } from '@/ui/theme';
import { Txt, type TxtProps } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

import { publicFace, summaryLine } from './card-texts';

const OWN_H = 128;
const PREVIEW_H = 140;

/** A summary of the own profile, which turns into the face that others see. */
export function OwnCard({ me, preview }: { me: MyProfile; preview: boolean }) {
  const i18n = useI18n();
  const { t } = i18n;
  const rm = useRm();
  const target = preview ? 1 : 0;
  const progress = useTiming(target, { duration: rm ? RM_FADE : D.base, easing: E.turn });

  const height = useAnimatedStyle(() => ({
    height: OWN_H + (PREVIEW_H - OWN_H) * (rm ? target : progress.get()),
  }));
  const leaving = useAnimatedStyle(() => ({ opacity: 1 - progress.get() }));
  const coming = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const face = publicFace(i18n, me);

  return (
    <Animated.View testID="j7-own-card" style={[styles.untouched, height]}>
      <Card padding={0} radius={20} style={StyleSheet.absoluteFill} />
      <Animated.View aria-hidden={preview} style={[styles.face, { height: OWN_H }, leaving]}>
        <GlanceAvatar box={98} source={ownPhoto(me)} label={t('j7.u.profile.photoLabel')} />
        <View style={styles.texts}>
          <Line size={14} lh={22} weight={600} numberOfLines={1}>
            {t('j7.profile.yourProfile')}
          </Line>
          <Line v="preview" color="fg2">
            {summaryLine(i18n, me)}
          </Line>
        </View>
      </Animated.View>
      <Animated.View
        aria-hidden={!preview}
        testID="j7-preview-card"
        style={[styles.face, { height: PREVIEW_H }, coming]}
      >
        <GlanceAvatar box={110} source={face.photo} animate={false} />
        <View style={styles.texts}>
          <Line size={16} lh={25} weight={700} numberOfLines={1}>
            {face.name}
          </Line>
          <Line v="preview" color="fg2">
            {face.goal}
          </Line>
          <Line v="caption" color="fg3">
            {face.caption}
          </Line>
        </View>
      </Animated.View>
    </Animated.View>
  );
}

/** The card doesn't grow with its texts. */
const Line = (text: TxtProps) =>
  text.children ? <Txt numberOfLines={2} maxFontSizeMultiplier={typeRules.cellScale} {...text} /> : null;

const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  face: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: 14,
    overflow: 'hidden',
  },
  texts: { flex: 1, gap: 2 },
});
