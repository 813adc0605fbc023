import { router, type Href } from 'expo-router';
import { BellSlashIcon } from 'phosphor-react-native/src/icons/BellSlash';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMe } from '@/core/me';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { track } from '@/core/telemetry/analytics';
import type { AboutReminders } from '@/core/wire/about';
import { useI18n } from '@/i18n/use-i18n';
import { presentOnOpen, sheetClosed } from '@/shell/tabs/open-sheets';
import { WeightSettle } from '@/ui/accents/WeightSettle';
import { Button } from '@/ui/controls/Button';
import { GrabberRow } from '@/ui/controls/GrabberRow';
import { feedback } from '@/ui/feedback';
import { Icon } from '@/ui/Icon';
import { TextLink } from '@/ui/links';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';

import { aboutApi, useAboutReminders } from './about-api';
import { BookMoonScene } from './BookMoonScene';
import { stillMissing } from './fields';
import { fieldHref, HUB_HREF } from './links';
import { SuggestionRow } from './SuggestionRow';

const report = (disable: boolean) => void aboutApi.nudgeSeen(disable).catch(() => undefined);

/** Reminds of facts still to fill, once a run. */
export function AboutNudgeHost() {
  const listed = useAboutReminders().data?.nudge?.fields;
  return listed ? <Nudge listed={listed} /> : null;
}

function Nudge({ listed }: { listed: string[] }) {
  const { t, isRTL } = useI18n();
  const about = useMe().data?.about ?? null;
  const [open, setOpen] = useState(false);

  useEffect(() => {
    presentOnOpen('aboutNudge', () => {
      setOpen(true);
      feedback('earn');
      track('about_nudge_view');
      report(false);
    });
    return () => sheetClosed('aboutNudge');
  }, []);

  const close = () => {
    setOpen(false);
    sheetClosed('aboutNudge');
  };
  const leaveFor = (href: Href) => {
    close();
    router.push(href);
  };
  const complete = () => {
    track('about_nudge_complete_tap');
    leaveFor(HUB_HREF);
  };
  const disable = () => {
    track('about_nudge_disable');
    report(true);
    // Discover's card is a reminder too, and was read along with this one.
    queryClient.setQueryData<AboutReminders>(
      keys.about.reminders,
      (due) => due && { ...due, feedCard: null },
    );
    close();
  };

  return (
    <Sheet
      open={open}
      onClose={close}
      label={t('about.nudge.headline')}
      padding={{ top: 10, side: 22 }}
      testID="about-nudge"
    >
      <GrabberRow />
      <SheetScrollView contentContainerStyle={styles.content}>
        <Txt size={20} lh={30} weight={700} align="center" style={!isRTL && styles.spaced}>
          {t('about.nudge.wordmark')}
        </Txt>
        <BookMoonScene size={160} radius={24} />
        <WeightSettle size={20} lh={31} align="center" accessibilityRole="header">
          {t('about.nudge.headline')}
        </WeightSettle>
        <Txt size={14} color="fg2" align="center">
          {t('about.nudge.sub')}
        </Txt>
        <View>
          {stillMissing(listed, about).map((field) => (
            <SuggestionRow key={field} field={field} onPress={() => leaveFor(fieldHref(field))} />
          ))}
        </View>
      </SheetScrollView>
      <Button label={t('about.nudge.cta')} onPress={complete} testID="about-nudge-complete" />
      <View style={[styles.row, styles.ways]}>
        <TextLink label={t('about.nudge.later')} onPress={close} testID="about-nudge-later" />
        <PressableScale
          accessibilityLabel={t('about.nudge.disable')}
          onPress={disable}
          testID="about-nudge-disable"
          style={[styles.row, styles.disable]}
        >
          <Icon as={BellSlashIcon} size={16} color="fg2" />
          <Txt size={14} lh={22} color="fg2">
            {t('about.nudge.disable')}
          </Txt>
        </PressableScale>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: 10 },
  spaced: { letterSpacing: 1.2 },
  row: { flexDirection: 'row', alignItems: 'center' },
  ways: { justifyContent: 'space-between', marginVertical: -6 },
  disable: { gap: 6, minHeight: 44, paddingHorizontal: 12 },
});
