import { BriefcaseIcon } from 'phosphor-react-native/src/icons/Briefcase';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { StarIcon } from 'phosphor-react-native/src/icons/Star';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { focusPreview } from '@/cards/play/face-lines';
import { useMyLocation } from '@/core/location-api';
import { cityIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { fadeIn, RM_FADE, useRm } from '@/ui/motion';
import { SwitchRow } from '@/ui/rows/SwitchRow';
import { Screen } from '@/ui/Screen';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { GamesHeader } from '../solo/chrome';
import { JobChoice, MonthChoice } from './choices';
import { useFocusChoice, useNotesSwitch } from './use-focus-choice';

/** Whom Discover shows first this week, and whether interest may carry a note. */
export function Focus() {
  const { t } = useI18n();
  const { query, job, birthMonth, toggleJob, setMonth, save, saving } = useFocusChoice();
  const notes = useNotesSwitch();
  const load = firstLoadView(useFirstLoad(query));
  useNoticeDestination('/focus', load === 'content' ? 'ready' : 'loading');
  const header = <GamesHeader title={t('j8.focus.title')} end={<Icon as={StarIcon} size={20} />} />;

  if (load === 'network') {
    return (
      <Screen gutter={18} testID="j8-focus">
        {header}
        <NetworkErrorView error={query.error} onRetry={() => void query.refetch()} testID="j8-focus-error" />
      </Screen>
    );
  }
  return (
    <Screen
      scroll
      gutter={18}
      gap={18}
      testID="j8-focus"
      footer={
        load === 'content' && (
          <>
            <Preview job={job} birthMonth={birthMonth} />
            <Button
              kind="coral"
              size={48}
              label={t('j8.focus.save')}
              loading={saving}
              onPress={save}
              testID="j8-focus-save"
            />
          </>
        )
      }
    >
      {header}
      <Txt
        size={20}
        lh={31}
        weight={700}
        maxFontSizeMultiplier={typeRules.tightScale}
        accessibilityRole="header"
      >
        {t('j8.focus.heading')}
      </Txt>
      <Section icon={BriefcaseIcon} label={t('j8.focus.job')}>
        <JobChoice job={job} onToggle={toggleJob} />
      </Section>
      <Section icon={CalendarBlankIcon} label={t('j8.focus.month')}>
        <MonthChoice chosen={birthMonth} onChange={setMonth} />
      </Section>
      <Card edged padding={14}>
        <SwitchRow
          label={t('j8.focus.notes')}
          sub={t('j8.focus.notesSub')}
          value={notes.value}
          disabled={notes.disabled}
          onValueChange={notes.turn}
          padTop={0}
          padBottom={0}
          last
          testID="j8-focus-notes"
        />
      </Card>
    </Screen>
  );
}

function Section({ icon, label, children }: { icon: GlyphComponent; label: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <View style={styles.label}>
        <Icon as={icon} size={16} color="fg2" />
        <Txt size={13.5} lh={21} weight={600} color="fg2">
          {label}
        </Txt>
      </View>
      {children}
    </View>
  );
}

function Preview({ job, birthMonth }: Pick<ReturnType<typeof useFocusChoice>, 'job' | 'birthMonth'>) {
  const { c } = useTheme();
  const { lang } = useI18n();
  const rm = useRm();
  const line = focusPreview(lang, job, birthMonth, cityIn(lang, useMyLocation().data) || null);
  return (
    <View aria-live="polite" testID="j8-focus-preview">
      <Animated.View
        key={line}
        entering={fadeIn(rm, { duration: RM_FADE })}
        style={[styles.preview, { backgroundColor: c.fill }]}
      >
        <Txt size={14} lh={23} maxFontSizeMultiplier={typeRules.tightScale}>
          {line}
        </Txt>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  preview: { borderRadius: 16, paddingHorizontal: 16, paddingVertical: 12, marginBottom: 6 },
});
