import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { MIN_INTEREST_SUBS, parentsOf, type InterestKey } from '@/core/wire/interests';
import { interestTopic } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Card } from '@/ui/Card';
import { Tile } from '@/ui/choice/Tile';
import { fadeIn, useRm } from '@/ui/motion';
import { useStage } from '@/ui/Stage';
import { Txt } from '@/ui/Txt';

import { splitAroundPanel, toggled } from '../../lists';
import { INTEREST_PARENTS, type Option } from '../../options';
import { useEditing } from '../../wizard/step-nav';
import type { StepProps } from '../../wizard/step-values';
import { StepFooter } from '../../wizard/StepFooter';
import { StepShell } from '../../wizard/StepShell';
import { useCommit } from '../../wizard/use-commit';
import { useWhySheet } from '../../wizard/use-why-sheet';
import { StepNote } from '../StepNote';
import { TileRows, useTilesPerRow } from '../TileRows';
import { countUnder, InterestPanel } from './InterestPanel';

const GAP = 7;

export function Interests({ me, commit }: StepProps<'interests'>) {
  const { t, lang } = useI18n();
  const rm = useRm();
  const editing = useEditing();
  const share = useTilesPerRow();
  const why = useWhySheet(t('j3.whyBody.interests'));
  const [subs, choose] = useUnfinished('interests', me.interest_subs);
  const [open, setOpen] = useState<Option<InterestKey> | null>(null);
  useStage(open?.key, true);

  const { before, after } = splitAroundPanel(
    INTEREST_PARENTS,
    open ? INTEREST_PARENTS.indexOf(open) : -1,
    share,
  );
  const missing = MIN_INTEREST_SUBS - subs.length;
  const { busy, submit } = useCommit(() => missing <= 0 && commit({ categories: parentsOf(subs), subs }));
  const [a, b] = subs.map((sub) => interestTopic(lang, sub) ?? '');

  const tile = (parent: Option<InterestKey>) => {
    const count = countUnder(parent.key, subs);
    return (
      <Tile
        kind="interest"
        role="button"
        icon={parent.icon}
        label={t(`j3.int.${parent.key}`)}
        count={count}
        selected={count > 0}
        onPress={() => setOpen(parent)}
        testID={`interest-tile-${parent.key}`}
        style={styles.tile}
      />
    );
  };

  return (
    <StepShell
      busy={busy}
      testID="step-interests"
      title={t('j3.int.title')}
      sub={t('j3.int.sub')}
      compact
      footer={
        <StepFooter
          label={t(editing ? 'j3.save' : 'j3.continue')}
          valid={missing <= 0}
          busy={busy}
          onPress={submit}
          link={why.link}
        />
      }
    >
      <View style={styles.grid}>
        <TileRows items={before} gap={GAP} entrance={(index) => index} render={tile} />
        {open && (
          <InterestPanel
            key={open.key}
            parent={open.key}
            icon={open.icon}
            picked={subs}
            onToggle={(sub) => choose(toggled(subs, sub))}
            onClose={() => setOpen(null)}
          />
        )}
        <TileRows items={after} gap={GAP} entrance={(index) => before.length + index} render={tile} />
      </View>
      {subs.length > 0 && missing > 0 && (
        <StepNote>{t(missing === 1 ? 'j3.int.oneMore' : 'j3.int.twoMore')}</StepNote>
      )}
      {missing <= 0 && !open && (
        <Animated.View entering={fadeIn(rm)}>
          <Card padding={14}>
            <Txt size={13} lh={22} color="fg2">
              {t('j3.int.both', { a, b })}
            </Txt>
          </Card>
        </Animated.View>
      )}
      {why.sheet}
    </StepShell>
  );
}

const styles = StyleSheet.create({
  grid: { gap: GAP },
  tile: { flexGrow: 1, paddingHorizontal: 4 },
});
