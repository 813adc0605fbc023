import { router, type Href } from 'expo-router';
import { BriefcaseIcon } from 'phosphor-react-native/src/icons/Briefcase';
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { TagIcon } from 'phosphor-react-native/src/icons/Tag';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { GlanceState } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Button } from '@/ui/controls/Button';
import { DotSpring } from '@/ui/DotSpring';
import { DG } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import type { GlyphComponent } from '@/ui/Icon';
import { labelled } from '@/ui/labelled';
import { rise, stagger, useRm } from '@/ui/motion';
import { Pressed } from '@/ui/rows/Pressed';
import { useBottomGap } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { QuietTop } from '../chrome';

const TIPS = [
  { key: 'photos', icon: DG.gallery, to: '/profile/photos' },
  { key: 'voice', icon: DG.mic, to: '/profile/edit?focus=voice' },
  { key: 'prompts', icon: PencilSimpleIcon, to: '/profile/edit?focus=prompts' },
  { key: 'verified', icon: DG.shield, to: '/verification/review' },
  { key: 'city', icon: DG.pin, to: '/settings/location' },
  { key: 'interests', icon: TagIcon, to: '/profile/edit?focus=interests' },
  { key: 'job_month', icon: BriefcaseIcon, to: '/profile/edit?focus=job' },
] as const;

interface TipsListProps {
  tips: Extract<GlanceState, { kind: 'none' }>['tips'];
  /** Someone did glance, but there aren't enough people to hide them among. */
  tooFew: boolean;
  onBack: () => void;
}

/** In place of the game: what makes a glance more likely. */
export function TipsList({ tips, tooFew, onBack }: TipsListProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const { top } = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  const done = tips.filter((tip) => tip.done).map(({ key }) => key);
  const [doneAtFirst] = useState(done);
  return (
    <View
      testID="j8-glance-tips"
      style={[
        styles.screen,
        { backgroundColor: c.canvas, paddingTop: Math.max(16, top - 2), paddingBottom: bottomGap - 2 },
      ]}
    >
      <QuietTop tile={84} />
      <Animated.View entering={rise(rm, { delay: 620 })} style={styles.intro}>
        <Txt size={14} lh={23} align="center" accessibilityRole="header">
          {t(tooFew ? 'j8.tips.tooFew' : 'j8.tips.intro')}
        </Txt>
      </Animated.View>
      <ScrollView style={styles.list}>
        {TIPS.map(({ key, icon, to }, index) => (
          <Animated.View key={key} entering={rise(rm, { delay: 700 + stagger(index) })}>
            <Tip
              id={key}
              icon={icon}
              to={to}
              done={done.includes(key)}
              news={!doneAtFirst.includes(key)}
              last={index === TIPS.length - 1}
            />
          </Animated.View>
        ))}
      </ScrollView>
      <Button
        kind="outline"
        size={48}
        labelWeight={600}
        label={t('j8.glance.back')}
        onPress={onBack}
        testID="j8-tips-back"
      />
    </View>
  );
}

interface TipProps {
  id: (typeof TIPS)[number]['key'];
  icon: GlyphComponent;
  to: string;
  done: boolean;
  /** It wasn't done yet when the list came. */
  news: boolean;
  last: boolean;
}

function Tip({ id, icon, to, done, news, last }: TipProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const text = t(`j8.tips.${id}`);
  return (
    <Pressed
      role="link"
      minHeight={61}
      pad={[0, 10]}
      last={last}
      label={done ? `${text} ${t('j8.tips.done')}` : text}
      onPress={() => router.push(to as Href)}
      testID={`j8-tip-${id}`}
    >
      <IconTile icon={icon} size={40} />
      <Txt size={13.5} lh={21} color={done ? 'fg3' : 'fg'} style={styles.text}>
        {text}
      </Txt>
      <View
        {...labelled('image', done ? t('j8.tips.done') : null)}
        style={[styles.ring, { borderColor: done ? c.fg2 : c.fg3 }]}
      >
        {done && <DotSpring size={9} color={c.verified} animateOnMount={news} />}
      </View>
      {!done && <RowChevron />}
    </Pressed>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', paddingHorizontal: 20, gap: 0 },
  intro: { maxWidth: 300, marginTop: 14 },
  list: { alignSelf: 'stretch', marginVertical: 12 },
  text: { flex: 1 },
  ring: {
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
