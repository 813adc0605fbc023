import { router, type Href } from 'expo-router';
import { CompassIcon } from 'phosphor-react-native/src/icons/Compass';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';

import { useDev } from '@/core/dev-switches';
import { usePrefs, type Appearance } from '@/core/prefs';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { CountRise } from '@/ui/accents/CountRise';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { WeightSettle } from '@/ui/accents/WeightSettle';
import { Lockup, MARK_ARC, MARK_ARC_LENGTH } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { ArcLoader, SweepRing, TypingDots } from '@/ui/controls/loaders';
import { DotSpring } from '@/ui/DotSpring';
import { feedback } from '@/ui/feedback';
import { ArcDraw } from '@/ui/glyphs/ArcDraw';
import { Icon, IconSelect } from '@/ui/Icon';
import { D, useRm } from '@/ui/motion';
import { useToast } from '@/ui/overlay/use-toast';
import { PressableScale } from '@/ui/PressableScale';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { useL, Wrap } from './frame';

const GALLERIES = [
  ['اجزای طراحی', 'Components', '/dev/components'],
  ['انتخاب‌ها', 'Selection', '/dev/selection'],
  ['ورودی‌ها', 'Inputs', '/dev/inputs'],
  ['برگه‌ها و حالت‌ها', 'Overlays', '/dev/overlays'],
  ['فهرست‌ها', 'Lists', '/dev/lists'],
  ['سربرگ و نوار', 'Chrome', '/dev/chrome'],
] as const;

/** The index of the gallery. */
export function Foundations() {
  const l = useL();
  const [replay, setReplay] = useState(1);
  return (
    <Screen scroll gap={14}>
      <Switches />
      <Section title="The turn (M-29)">
        <Turn key={replay} />
        <Press label="Replay" onPress={() => setReplay(replay + 1)} />
      </Section>
      <Section title="Type roles">
        <TypeRoles />
      </Section>
      <Section title="Loaders, rings, typing, skeleton">
        <Loops />
      </Section>
      <Section title="Count, icon select (M-05)">
        <CountAndIcons replay={replay} />
      </Section>
      <Section title="Toasts (M-45) · sound & haptics">
        <Cues />
      </Section>
      <Button label={l('صفحه‌ی بعد (M-10)', 'Next screen (M-10)')} onPress={() => open('/dev/pushed')} />
      <Wrap>
        {GALLERIES.map(([fa, en, path]) => (
          <Button
            key={path}
            kind="outline"
            size={48}
            label={l(fa, en)}
            onPress={() => open(path)}
            style={styles.half}
          />
        ))}
      </Wrap>
    </Screen>
  );
}

const open = (path: string) => router.push(path as Href);

const NEXT: Record<Appearance, Appearance> = { system: 'light', light: 'dark', dark: 'system' };

function Switches() {
  const { lang, switchLanguage } = useI18n();
  const { appearance, setAppearance, forceReducedMotion, setForceReducedMotion } = usePrefs();
  const rm = useRm();
  return (
    <Wrap>
      <Lockup />
      <View style={styles.space} />
      <Wrap>
        <Press
          label={lang === 'fa' ? 'English' : 'فارسی'}
          onPress={() => void switchLanguage(lang === 'fa' ? 'en' : 'fa')}
        />
        <Press label={appearance} onPress={() => setAppearance(NEXT[appearance])} />
        <Press label={rm ? 'RM on' : 'RM off'} onPress={() => setForceReducedMotion(!forceReducedMotion)} />
      </Wrap>
    </Wrap>
  );
}

/** The brand mark as it draws itself. */
function Turn() {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <View style={styles.turn}>
      <View>
        <Svg width={130} height={130} viewBox="4 4 96 96">
          <ArcDraw
            d={MARK_ARC}
            length={MARK_ARC_LENGTH}
            duration={D.slow}
            delay={120}
            stroke={c.fg}
            strokeWidth={17}
          />
        </Svg>
        <DotSpring size={46} color={c.accent} style={styles.turnDot} />
      </View>
      <WeightSettle v="wordmarkSplash" align="center" delay={380} duration={280}>
        {t('common.brand')}
      </WeightSettle>
    </View>
  );
}

function TypeRoles() {
  const l = useL();
  return (
    <>
      <Txt v="rootTitle">{l('گفت‌وگوها', 'Conversations')}</Txt>
      <Txt v="screenTitle">{l('شماره‌ت رو وارد کن', 'Enter your number')}</Txt>
      <Txt color="fg2">
        {l(
          `کوئرل کمک می‌کنه با نیّت آشنا بشی؛ آروم، امن و بدون عجله. «${ltr('Quorel')}» ۱۲۳۴`,
          'Quorel helps you meet with intention — calm, safe and unhurried. 1234',
        )}
      </Txt>
      <Txt v="meta" color="fg3">
        {l('۱۲٫۵ · متا', '12.5 · meta')}
      </Txt>
    </>
  );
}

function Loops() {
  const { c } = useTheme();
  const [shown, setShown] = useState(true);
  return (
    <>
      <Press label={shown ? 'Pause loops' : 'Play loops'} onPress={() => setShown(!shown)} />
      {shown && (
        <>
          <Wrap gap={20}>
            <ArcLoader label="loading" />
            <SweepRing size={72}>
              <View style={styles.faint}>
                <DotSpring size={24} color={c.verified} />
              </View>
            </SweepRing>
            <TypingDots />
          </Wrap>
          <SkeletonGroup>
            <View style={styles.skeleton}>
              <SkeletonBox width="60%" height={14} />
              <SkeletonBox width="90%" height={14} />
              <SkeletonBox width="100%" height={120} radius={18} />
            </View>
          </SkeletonGroup>
        </>
      )}
    </>
  );
}

function CountAndIcons({ replay }: { replay: number }) {
  const { c, card } = useTheme();
  const [selected, setSelected] = useState(false);
  return (
    <Wrap gap={20}>
      <CountRise key={replay} value={34040} />
      <PressableScale
        accessibilityLabel="select"
        accessibilityState={{ selected }}
        onPress={() => setSelected(!selected)}
        style={[styles.tile, { backgroundColor: c.raised }, card]}
      >
        <IconSelect as={SparkleIcon} selected={selected} />
      </PressableScale>
      <Icon as={CompassIcon} />
    </Wrap>
  );
}

const HOLD_MS = 60_000;

function Cues() {
  const l = useL();
  const { t } = useI18n();
  const { show } = useToast();
  const { toastHoldMs, setToastHoldMs } = useDev();
  return (
    <>
      <Press
        label={toastHoldMs === null ? 'Hold toasts' : 'Toasts held 60 s'}
        onPress={() => setToastHoldMs(toastHoldMs === null ? HOLD_MS : null)}
      />
      <Wrap>
        <Press label="success" onPress={() => show({ kind: 'success', text: l('اضافه شد.', 'Added.') })} />
        <Press label="info" onPress={() => show({ kind: 'info', text: l('کپی شد.', 'Copied.') })} />
        <Press
          label="error"
          onPress={() =>
            show({
              kind: 'error',
              text: l('ارسال نشد.', 'Didn’t send.'),
              action: { label: t('common.retry'), onPress: () => undefined },
            })
          }
        />
        <Press label="mutual" onPress={() => feedback('mutual')} />
        <Press label="short ♪" onPress={() => feedback('gameInvite')} />
      </Wrap>
    </>
  );
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  const { c, card } = useTheme();
  return (
    <View style={[styles.section, { backgroundColor: c.raised }, card]}>
      <Txt v="groupLabel" color="fg3" accessibilityRole="header">
        {title}
      </Txt>
      {children}
    </View>
  );
}

function Press({ label, onPress }: { label: string; onPress: () => void }) {
  const { c } = useTheme();
  return (
    <PressableScale
      accessibilityLabel={label}
      onPress={onPress}
      style={[styles.press, { borderColor: c.edge }]}
    >
      <Txt v="chip">{ltr(label)}</Txt>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1 },
  section: { gap: 12, padding: 16, borderRadius: 18 },
  press: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: 42,
    paddingHorizontal: 14,
    borderRadius: 999,
    borderWidth: 1,
  },
  turn: { alignItems: 'center', gap: 8 },
  // The mark is the same in both reading directions.
  turnDot: { position: 'absolute', top: 12, left: 12 },
  faint: { opacity: 0.4 },
  skeleton: { gap: 10 },
  tile: { width: 56, height: 56, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  half: { flexGrow: 1, flexBasis: '45%' },
});
