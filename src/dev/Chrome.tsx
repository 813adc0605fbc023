import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { REACTIONS } from '@/core/wire/interest';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { Bell } from '@/notifications/Bell';
import { PointsChip } from '@/rewards/PointsChip';
import { TABS } from '@/shell/route-table';
import { TabBar } from '@/shell/tabs/TabBar';
import { GlanceAvatar } from '@/ui/atoms/GlanceAvatar';
import { Button } from '@/ui/controls/Button';
import { TabRootHeader } from '@/ui/controls/headers';
import { PointsGlyph } from '@/ui/glyphs/points-gauge';
import { LocationGlyph, PlayGlyph, PrivacyGlyph, ReactionGlyph } from '@/ui/glyphs/small-glyphs';
import type { TabKey } from '@/ui/tab-reselect';

import { Gallery, Group, Status, useL, Wrap } from './frame';

const nothing = () => undefined;

export function Chrome() {
  const insets = useSafeAreaInsets();
  const [tab, setTab] = useState<TabKey>('home');
  return (
    <Gallery title={['سربرگ و نوار', 'Chrome']} footer={<Bar active={tab} onSelect={setTab} />}>
      <Status>{`tab ${tab} · inset ${Math.round(insets.bottom)}`}</Status>
      <Header />
      <Faces />
      <Glyphs />
    </Gallery>
  );
}

function Bar({ active, onSelect }: { active: TabKey; onSelect: (key: TabKey) => void }) {
  const { t } = useI18n();
  const items = TABS.map((key) => {
    const label = t(`tabs.${key}`);
    return {
      key,
      label,
      glyph: key,
      unread: key === 'home',
      unreadLabel: t('tabs.withNewMessages', { tab: label }),
      testID: `sample-tab-${key}`,
    };
  });
  return (
    <View style={styles.edgeToEdge}>
      <TabBar items={items} active={active} onSelect={onSelect} bottomInset={0} />
    </View>
  );
}

type PointsState = 'default' | 'hollow' | 'offline';

function Header() {
  const l = useL();
  const [balance, setBalance] = useState(34_000);
  const [state, setState] = useState<PointsState>('default');
  const [unread, setUnread] = useState(true);
  const flip = (to: PointsState) => () => setState(state === to ? 'default' : to);
  return (
    <Group label={['سربرگ ریشه', 'Tab-root header']}>
      <TabRootHeader
        trailing={
          <>
            <PointsChip balance={balance} state={state} onPress={nothing} />
            <Bell unread={unread} onPress={() => setUnread(!unread)} />
          </>
        }
      />
      <Wrap>
        <Button kind="ink" size={36} label={ltr('+40')} onPress={() => setBalance(balance + 40)} />
        <Button kind="outline" size={36} label={l('پایان دور', 'Run ended')} onPress={flip('hollow')} />
        <Button kind="outline" size={36} label={l('آفلاین', 'Offline')} onPress={flip('offline')} />
      </Wrap>
      <Status>{`balance ${balance} · ${state} · bell ${unread ? 'unread' : 'read'}`}</Status>
    </Group>
  );
}

function Faces() {
  const l = useL();
  const [round, setRound] = useState(0);
  return (
    <Group label={['قاب نگاه', 'Glance frame']}>
      <View key={round} style={styles.faces}>
        <GlanceAvatar box={48} label="48" />
        <GlanceAvatar box={58} label="58" newMutual delay={40} />
        <GlanceAvatar box={98} label="98" tone="fg2" delay={80} />
        <GlanceAvatar box={146} label="146" tone="fg" delay={120} />
      </View>
      <Button
        kind="outline"
        size={36}
        align="start"
        label={l('دوباره', 'Replay')}
        onPress={() => setRound(round + 1)}
      />
    </Group>
  );
}

const POINTS = ['default', 'earn', 'hollow', 'offline'] as const;

function Glyphs() {
  return (
    <Group label={['نشانه‌های اختصاصی', 'Custom glyphs']}>
      <Wrap gap={14}>
        <PrivacyGlyph width={16} />
        <PrivacyGlyph width={22} />
        <PrivacyGlyph width={40} color="fg" />
        <LocationGlyph size={28} />
        {POINTS.map((state) => (
          <PointsGlyph key={state} size={24} state={state} />
        ))}
        <PlayGlyph />
      </Wrap>
      <Wrap gap={14}>
        {REACTIONS.map((kind) => (
          <ReactionGlyph key={kind} kind={kind} coralDot={kind === 'warm'} />
        ))}
      </Wrap>
    </Group>
  );
}

const styles = StyleSheet.create({
  edgeToEdge: { marginHorizontal: -20 },
  faces: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 10 },
});
