import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import type { GameFace } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { StatusPill } from '@/ui/atoms/StatusPill';
import { Button } from '@/ui/controls/Button';
import { Footer } from '@/ui/Footer';
import { TextLink } from '@/ui/links';
import { NewsView } from '@/ui/live';
import { D, E, fadeIn, useRm } from '@/ui/motion';
import { PageScreen } from '@/ui/page-scaffolds';
import { useBottomGap } from '@/ui/Screen';
import { Stage } from '@/ui/Stage';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';
import { useTiming } from '@/ui/use-timing';

import { GameDialog, toDiscover } from '../chrome';
import { ROOMY } from '../room';
import { GlanceCell } from './GlanceCell';
import { GlanceResult } from './GlanceResult';
import { PeekSheet } from './PeekSheet';
import { TipsList } from './TipsList';
import { useGlanceGame } from './use-glance-game';
import { usePeek } from './use-peek';

type Game = ReturnType<typeof useGlanceGame>;

/** One of four people has shown interest in the member, who may guess once. */
export function WhoGlanced() {
  const game = useGlanceGame();
  return (
    <Stage shows={`${game.view.kind} ${game.round?.id}`}>
      <Scene game={game} />
    </Stage>
  );
}

function Scene({ game }: { game: Game }) {
  const { t } = useI18n();
  const { view, state } = game;
  const load = firstLoadView(useFirstLoad(game.query));
  useNoticeDestination('/games/glance', state ? 'ready' : 'loading');

  const won = view.kind === 'win';
  const { protect, name } = shotGuardOf(won ? [view.person, ...view.others] : game.faces);
  const notice = useScreenshotGuard(protect, won ? name : null);

  if (won) {
    return (
      <>
        <GlanceResult {...view} onBack={toDiscover} onKeepPlaying={game.moveOn} />
        {notice}
      </>
    );
  }
  if (load === 'network') {
    return (
      <PageScreen title={t('j8.glance.title')} mark={false} scroll={false}>
        <NetworkErrorView
          error={game.query.error}
          onRetry={() => void game.query.refetch()}
          testID="j8-glance-error"
        />
      </PageScreen>
    );
  }
  if (state?.kind === 'none') {
    return <TipsList tips={state.tips} tooFew={state.reason === 'too_few_people'} onBack={toDiscover} />;
  }
  return (
    <>
      <Play game={game} />
      {notice}
    </>
  );
}

function Play({ game }: { game: Game }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const bottomGap = useBottomGap();
  const peek = usePeek();
  const { view, again } = game;
  const wrong = view.kind === 'wrong' ? view : null;

  return (
    <GameDialog label={t('j8.glance.label')} testID="j8-glance">
      <View style={styles.title}>
        <Txt
          size={24}
          lh={36}
          weight={600}
          accessibilityRole="header"
          maxFontSizeMultiplier={typeRules.tightScale}
          style={styles.shrinks}
        >
          {t('j8.glance.title')}
        </Txt>
        {again && <RoundPill label={t('j8.glance.nextPill')} />}
      </View>
      <Txt size={14} lh={22} color="fg2" maxFontSizeMultiplier={typeRules.tightScale}>
        {t(again ? 'j8.glance.subAgain' : 'j8.glance.sub')}
      </Txt>

      <View style={styles.middle}>
        <ScrollView
          style={styles.scroll}
          contentContainerStyle={styles.content}
          // It would take the finger away from the peek.
          scrollEnabled={!peek.face}
          showsVerticalScrollIndicator={false}
        >
          {game.round && <Faces key={game.round.id} game={game} peek={peek} />}
        </ScrollView>
        {wrong && <WrongLines />}
      </View>

      <Footer style={[styles.footer, { borderColor: c.divider, paddingBottom: bottomGap - 2 }]}>
        {wrong ? <AfterWrong next={wrong.next} onNext={game.moveOn} /> : <Choice game={game} />}
      </Footer>
      <PeekSheet face={peek.face} held={peek.held} onClose={peek.close} />
    </GameDialog>
  );
}

/** They make room for themselves at the pace at which the faces shrink. */
function WrongLines() {
  const { t } = useI18n();
  const rm = useRm();
  const [needed, setNeeded] = useState(0);
  const height = useTiming(needed, { duration: rm ? 0 : D.base, easing: E.move });
  const room = useAnimatedStyle(() => ({ height: height.get() }));
  return (
    <Animated.View style={room}>
      <NewsView
        entering={fadeIn(rm, { duration: D.retract })}
        onLayout={({ nativeEvent }) => setNeeded(nativeEvent.layout.height)}
        style={styles.lines}
      >
        <Txt
          size={15}
          lh={24}
          weight={600}
          align="center"
          maxFontSizeMultiplier={typeRules.tightScale}
          testID="j8-glance-wrong"
        >
          {t('j8.glance.wrong')}
        </Txt>
        <Txt v="caption" color="fg3" align="center" maxFontSizeMultiplier={typeRules.tightScale}>
          {t('j8.glance.wrongSub')}
        </Txt>
      </NewsView>
    </Animated.View>
  );
}

/** Marks a further round. */
const RoundPill = ({ label }: { label: string }) => <StatusPill label={label} />;

/** After a wrong guess the words need room. */
const WIDTHS = { roomy: { play: 150, wrong: 116 }, low: { play: 112, wrong: 86 } };

/** Two rows of two. */
function Faces({ game, peek }: { game: Game; peek: ReturnType<typeof usePeek> }) {
  const rm = useRm();
  const { height } = useWindowDimensions();
  const { view, faces, selected, again } = game;
  const wrong = view.kind === 'wrong' ? view.id : null;
  const low = height < ROOMY;
  const large = useLargeText();
  const widths = WIDTHS[low ? 'low' : 'roomy'];

  const stateOf = (id: string) => {
    if (wrong !== null) return id === wrong ? 'wrong' : 'idle';
    return id === selected ? 'selected' : 'idle';
  };
  const cell = (face: GameFace, index: number) => (
    <GlanceCell
      key={face.id}
      face={face}
      index={index}
      state={stateOf(face.id)}
      width={wrong === null ? widths.play : widths.wrong}
      brief={low || large}
      arcDelay={D.base + D.glance * index}
      onPress={() => game.select(face.id)}
      onLongPress={() => peek.open(face)}
      onRelease={peek.release}
      onMoved={peek.moved}
      onLost={peek.lost}
    />
  );
  const cells = faces.map(cell);
  return (
    <Animated.View
      entering={again ? fadeIn(rm) : undefined}
      accessibilityRole="radiogroup"
      style={styles.grid}
    >
      <View style={styles.row}>{cells.slice(0, 2)}</View>
      <View style={styles.row}>{cells.slice(2)}</View>
    </Animated.View>
  );
}

function Choice({ game }: { game: Game }) {
  const { t } = useI18n();
  const rm = useRm();
  const ready = game.selected !== null;
  return (
    <>
      {/* Another key: it turns to ink by fading in anew. */}
      <Animated.View key={String(ready)} entering={ready ? fadeIn(rm) : undefined}>
        <Button
          kind={ready ? 'ink' : 'outline'}
          size={48}
          labelWeight={700}
          label={t('j8.glance.pick')}
          notYet={!ready}
          loading={ready && game.busy}
          onPress={game.guess}
          testID="j8-glance-pick"
        />
      </Animated.View>
      <TextLink
        label={t('j8.glance.skip')}
        disabled={!game.round || game.busy}
        onPress={game.skip}
        testID="j8-glance-skip"
      />
    </>
  );
}

function AfterWrong({ next, onNext }: { next: boolean; onNext: () => void }) {
  const { t } = useI18n();
  const back = { label: t('j8.glance.back'), onPress: toDiscover, testID: 'j8-glance-back' };
  if (!next) return <Button kind="ink" size={48} {...back} />;
  return (
    <>
      <Button kind="ink" size={48} label={t('j8.glance.next')} onPress={onNext} testID="j8-glance-next" />
      <TextLink {...back} />
    </>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  shrinks: { flexShrink: 1 },
  middle: { flex: 1, justifyContent: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1, marginHorizontal: -18 },
  content: { paddingHorizontal: 18, paddingVertical: 12 },
  grid: { gap: 12 },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  lines: { position: 'absolute', top: 0, start: 0, end: 0, gap: 4, paddingVertical: 10 },
  footer: { borderTopWidth: 1, marginHorizontal: -18, paddingHorizontal: 18, paddingTop: 12, gap: 2 },
});
