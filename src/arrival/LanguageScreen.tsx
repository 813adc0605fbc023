import { useRouter } from 'expo-router';
import { DeviceMobileIcon } from 'phosphor-react-native/src/icons/DeviceMobile';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { deviceLang, type Lang } from '@/core/prefs';
import { track } from '@/core/telemetry/analytics';
import { ltr } from '@/i18n/bidi';
import { translate, type TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { Lockup } from '@/ui/brand';
import { feedback } from '@/ui/feedback';
import { Icon } from '@/ui/Icon';
import { fadeIn, rise, RM_FADE, useRm } from '@/ui/motion';
import { StoryGround } from '@/ui/page-scaffolds';
import { useBottomGap } from '@/ui/Screen';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { LangCard } from './LangCard';

/** The choice is seen before the screen goes. */
const SEEN_MS = 900;
const CHIP_AFTER = 900;

/** Beside the Persian, for whoever can't read it. */
const english = (key: TextKey) => ltr(translate('en', key));
const PHONE_IS_PERSIAN = ltr('Your phone is in Persian');

/** The first screen of a new phone. */
export function LanguageScreen() {
  const { t, lang, switchLanguage } = useI18n();
  const router = useRouter();
  const rm = useRm();
  const { top } = useSafeAreaInsets();
  const paddingBottom = useBottomGap();
  const [picked, setPicked] = useState<Lang | null>(null);
  const { run } = useSingleFlight();

  // The chosen look waits until the new language stands, behind the veil.
  const chosen = picked === lang ? picked : null;
  const device = deviceLang();
  const marked = chosen ?? device;
  const both = lang === 'fa' && !chosen;

  const choose = (target: Lang) =>
    run(async () => {
      feedback('select');
      setPicked(target);
      await switchLanguage(target);
      track('language_select', { lang: target, device_lang: device });
      await new Promise((resolve) => setTimeout(resolve, SEEN_MS + (rm ? RM_FADE : 0)));
      router.replace('/welcome');
    });

  const card = (target: Lang, label: string) => (
    <LangCard
      lang={target}
      label={label}
      state={chosen ? (chosen === target ? 'chosen' : 'other') : 'idle'}
      dot={marked === target}
      onPress={() => choose(target)}
    />
  );

  return (
    <StoryGround testID="language">
      <ScrollView contentContainerStyle={[styles.column, { paddingTop: top + 8, paddingBottom }]}>
        <Animated.View entering={rise(rm)}>
          <Lockup />
        </Animated.View>
        <View style={styles.space} />
        <View aria-live="polite" style={styles.title}>
          {chosen ? <Chosen /> : <Greeting both={both} />}
        </View>
        <View style={styles.question}>
          <Txt color="fg2" align="center">
            {t(chosen ? 'j1.lang.chosenBody' : 'j1.lang.ask')}
          </Txt>
          {both && (
            <Txt size={13.5} lh={22} color="fg2" align="center">
              {english('j1.lang.ask')}
            </Txt>
          )}
        </View>
        <View accessibilityRole="radiogroup" accessibilityLabel={t('j1.lang.group')} style={styles.cards}>
          {card('fa', t('j1.lang.persianName'))}
          {card('en', 'English')}
        </View>
        <View style={styles.phone}>{!chosen && <PhoneLanguage both={both && device === 'fa'} />}</View>
        <View style={styles.space} />
        <Txt size={12.5} lh={20} color="fg3" align="center">
          {chosen
            ? t('j1.lang.chosenFoot')
            : t('j1.lang.later') + (both ? ` · ${english('j1.lang.later')}` : '')}
        </Txt>
      </ScrollView>
    </StoryGround>
  );
}

function Chosen() {
  const { t } = useI18n();
  const rm = useRm();
  return (
    <Animated.View entering={fadeIn(rm)}>
      <Txt size={44} lh={64} weight={800} align="center" accessibilityRole="header" testID="lang-chosen">
        {t('j1.lang.chosenTitle')}
      </Txt>
    </Animated.View>
  );
}

function Greeting({ both }: { both: boolean }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const hi = t('j1.lang.hi');
  if (!both) {
    return (
      <Txt size={44} lh={64} weight={800} align="center" accessibilityRole="header">
        {hi}
      </Txt>
    );
  }
  return (
    <View
      accessible
      accessibilityRole="header"
      accessibilityLabel={`${hi} ${translate('en', 'j1.lang.hi')}`}
      style={styles.greeting}
    >
      <Txt size={36} lh={64} weight={800} maxFontSizeMultiplier={typeRules.tightScale}>
        {hi}
      </Txt>
      <View style={[styles.dot, { backgroundColor: c.fg3 }]} />
      <Txt size={36} lh={64} weight={800} maxFontSizeMultiplier={typeRules.tightScale}>
        {english('j1.lang.hi')}
      </Txt>
    </View>
  );
}

function PhoneLanguage({ both }: { both: boolean }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <Animated.View
      entering={fadeIn(rm, { delay: CHIP_AFTER })}
      style={[styles.chip, { borderColor: c.edge }]}
    >
      <Icon as={DeviceMobileIcon} size={16} color="fg2" />
      <Txt size={12.5} lh={20} color="fg2">
        {t('j1.lang.phoneIs')}
      </Txt>
      {both && (
        <>
          <Txt size={12.5} lh={20} color="fg3">
            ·
          </Txt>
          <Txt size={12.5} lh={20} color="fg2">
            {PHONE_IS_PERSIAN}
          </Txt>
        </>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', gap: 12, paddingHorizontal: 20 },
  space: { flexGrow: 1 },
  title: { minHeight: 64, justifyContent: 'center' },
  greeting: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  // As high in every state: the cards stay where they were touched.
  question: { minHeight: 48, justifyContent: 'center' },
  phone: { minHeight: 32, marginTop: 6 },
  cards: { alignSelf: 'stretch', gap: 18, marginTop: 12 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 32,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
  },
});
