import { router, type Href } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { BackButton } from '@/ui/controls/headers';
import { SweepRing } from '@/ui/controls/loaders';
import { DotSpring } from '@/ui/DotSpring';
import { feedback } from '@/ui/feedback';
import { riseItem, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { ThemeProvider, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Column } from '../Column';
import { Lead } from '../Lead';
import { trackPending } from '../track-pending';

interface Stop {
  to: 'intent' | 'voice' | 'safety';
  duringOnboarding: Href;
  later: Href;
}

const TOUR: Stop[] = [
  { to: 'intent', duringOnboarding: '/profile-setup?step=goal', later: '/profile/edit?focus=goal' },
  { to: 'voice', duringOnboarding: '/profile-setup?step=voice_intro', later: '/profile/edit?focus=voice' },
  { to: 'safety', duringOnboarding: '/safety', later: '/safety' },
];

interface PendingProps {
  onboarding: boolean;
  pushed: boolean;
  onClose: () => void;
  onContinue: () => void;
}

/** The selfie is being reviewed; meanwhile there are things to do. */
export function Pending({ onboarding, pushed, onClose, onContinue }: PendingProps) {
  const { c, scheme } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const title = t('j2.pending.title');
  return (
    <Column
      scroll
      testID="verification-pending"
      footer={
        !pushed && <Button label={t('j2.pending.continue')} onPress={onContinue} testID="pending-continue" />
      }
    >
      {pushed && <BackButton onPress={onClose} />}
      <Lead
        title={title}
        body={t('j2.pending.sub')}
        style={{ marginTop: pushed ? 20 : 60 }}
        picture={
          <SweepRing size={88} stroke={3} label={title}>
            <View style={styles.faint}>
              <DotSpring size={22} color={c.verified} />
            </View>
          </SweepRing>
        }
      />
      <Txt size={13} weight={500} color="fg3" style={styles.caption}>
        {t('j2.pending.tour')}
      </Txt>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={styles.cards}
      >
        {TOUR.map(({ to, duringOnboarding, later }, i) => (
          <Animated.View key={to} entering={riseItem(rm, i)}>
            <ThemeProvider force={to === 'intent' ? 'dark' : scheme}>
              <TourCard to={to} href={onboarding ? duringOnboarding : later} />
            </ThemeProvider>
          </Animated.View>
        ))}
      </ScrollView>
    </Column>
  );
}

function TourCard({ to, href }: { to: Stop['to']; href: Href }) {
  const { t } = useI18n();
  const title = t(`j2.pending.${to}Title`);
  const line = t(`j2.pending.${to}Sub`);
  return (
    <PressableScale
      accessibilityLabel={`${title}. ${line}`}
      onPress={() => {
        feedback('select');
        trackPending(`tour_card:${to}`);
        router.push(href);
      }}
      testID={`pending-tour-${to}`}
      style={styles.card}
    >
      <Card radius={20} gap={4} style={styles.card}>
        <Txt weight={700}>{title}</Txt>
        <Txt size={13} lh={24} color="fg2">
          {line}
        </Txt>
      </Card>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  faint: { opacity: 0.4 },
  caption: { marginTop: 24 },
  // Out to both edges of the screen, with room for the cards' shadows.
  row: { marginHorizontal: -22, marginTop: -14 },
  cards: { gap: 10, paddingHorizontal: 22, paddingTop: 12, paddingBottom: 28 },
  card: { width: 254, flexGrow: 1 },
});
