import { StyleSheet, View } from 'react-native';

import type { OwnJob } from '@/core/wire/profile';
import { CUSTOM_JOB_MAX, type JobAnswer, type JobKey } from '@/core/wire/profile-options';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Tile } from '@/ui/choice/Tile';
import { DG } from '@/ui/glyphs/glyphs';
import { typeRules } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { IconField } from '../IconField';
import { JOBS } from '../options';
import { profileApi } from '../profile-api';
import { useEditing } from '../wizard/step-nav';
import type { StepProps } from '../wizard/step-values';
import { StepFooter, type StepLink } from '../wizard/StepFooter';
import { StepShell } from '../wizard/StepShell';
import { useCommit } from '../wizard/use-commit';

import { TileRows } from './TileRows';

const RISING_TILES = 6;

/** A tile counts before the text, which stays in its field. */
interface JobChoice {
  tile: JobKey | null;
  text: string;
}

const choiceOf = (job: OwnJob | null): JobChoice => ({
  tile: JOBS.find(({ key }) => key === job?.key)?.key ?? null,
  text: job?.key === 'custom' ? (job.custom ?? '') : '',
});

function answerOf({ tile, text }: JobChoice): JobAnswer | null {
  if (tile) return { job: tile };
  return text.trim() ? { custom: text.trim() } : null;
}

export function Job({ me, commit }: StepProps<'job'>) {
  const { t, lang } = useI18n();
  const editing = useEditing();
  const [choice, choose] = useUnfinished('job', choiceOf(me.job));
  const answer = answerOf(choice);
  const { busy, run, submit } = useCommit(() => answer && commit(answer));
  const visible = me.job?.visible ?? true;

  const undisclosed: StepLink = {
    kind: 'skip',
    label: t('j3.job.undisclosed'),
    onPress: () => run(() => commit({ undisclosed: true })),
    testID: 'job-undisclosed',
  };
  const visibility: StepLink = {
    kind: 'skip',
    label: t(visible ? 'j3.jobEdit.hide' : 'j3.jobEdit.show'),
    onPress: () => run(() => profileApi.setJobVisible(!visible)),
    testID: 'job-visibility',
  };
  const type = lang === 'fa' ? { size: 13, lh: 17.6 } : { size: 12, lh: 16.2 };

  return (
    <StepShell
      busy={busy}
      testID="step-job"
      title={t('j3.job.title')}
      sub={t(editing ? 'j3.jobEdit.sub' : 'j3.job.sub')}
      subLh={21}
      compact
      titleSize={23}
      footer={
        <StepFooter
          label={t(editing ? 'j3.save' : 'j3.next')}
          valid={answer !== null}
          busy={busy}
          onPress={submit}
          link={editing ? visibility : undisclosed}
          noSkip
        />
      }
    >
      <View accessibilityRole="radiogroup" style={styles.tiles}>
        <TileRows
          items={JOBS}
          gap={8}
          entrance={(index) => (index < RISING_TILES ? index : null)}
          render={({ key, icon }) => (
            <Tile
              icon={icon}
              selected={key === choice.tile}
              onPress={() => choose({ ...choice, tile: key })}
              accessibilityLabel={t(`j3.job.${key}`)}
              testID={`job-${key}`}
              style={styles.tile}
            >
              <Txt
                {...type}
                maxFontSizeMultiplier={typeRules.cellScale}
                weight={500}
                align="center"
                color={key === choice.tile ? 'fg' : 'fg2'}
              >
                {t(`j3.job.${key}`)}
              </Txt>
            </Tile>
          )}
        />
      </View>
      <IconField
        icon={DG.edit}
        inkFocus
        value={choice.text}
        onChangeText={(text) => choose({ tile: null, text })}
        placeholder={t('j3.job.custom')}
        maxLength={CUSTOM_JOB_MAX}
        returnKeyType="done"
        testID="job-custom"
      />
      {editing && !visible && (
        <Txt size={12.5} lh={20} color="fg3" aria-live="polite">
          {t('j3.jobEdit.hidden')}
        </Txt>
      )}
    </StepShell>
  );
}

const styles = StyleSheet.create({
  tiles: { gap: 8 },
  tile: { flexGrow: 1, paddingHorizontal: 4 },
});
