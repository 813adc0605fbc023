import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { quoteNo } from '@/cards/play/face-lines';
import { SaidQuote } from '@/cards/play/SaidQuote';
import { NOTE_MAX } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { KeyboardAvoider } from '@/platform/view/keyboard';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { NoteField } from '@/ui/fields/NoteField';
import { Footer } from '@/ui/Footer';
import { labelled } from '@/ui/labelled';
import { TextLink } from '@/ui/links';
import { NewsView } from '@/ui/live';
import { D, fadeIn, rise, useRm } from '@/ui/motion';
import { PageScreen } from '@/ui/page-scaffolds';
import { useBottomGap } from '@/ui/Screen';
import { Stage } from '@/ui/Stage';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import { GameDialog, QuietEnd, toDiscover } from '../chrome';
import { ROOMY } from '../room';
import { SaidAvatar } from './SaidAvatar';
import { useSaidGame } from './use-said-game';

type Game = ReturnType<typeof useSaidGame>;

/** One of three people wrote this line. */
export function WhoSaidIt() {
  const game = useSaidGame();
  return (
    <Stage shows={`${game.shown?.id} ${!!game.answer}`}>
      <Scene game={game} />
    </Stage>
  );
}

function Scene({ game }: { game: Game }) {
  const { t } = useI18n();
  const { state } = game;
  const load = firstLoadView(useFirstLoad(game.query));
  useNoticeDestination('/games/said', state ? 'ready' : 'loading');
  const notice = useScreenshotGuard(shotGuardOf(game.faces.map(({ face }) => face)).protect);

  if (load === 'network') {
    return (
      <PageScreen title={t('j8.said.title')} mark={false} scroll={false}>
        <NetworkErrorView
          error={game.query.error}
          onRetry={() => void game.query.refetch()}
          testID="j8-said-error"
        />
      </PageScreen>
    );
  }
  if (state?.kind === 'done' || state?.kind === 'none') {
    return (
      <QuietEnd text={t(`j8.said.${state.kind}`)} onBack={toDiscover} testID={`j8-said-${state.kind}`} />
    );
  }
  return (
    <>
      <Play game={game} />
      {game.sheet}
      {notice}
    </>
  );
}

function Play({ game }: { game: Game }) {
  const { t } = useI18n();
  const rm = useRm();
  const { width, height } = useWindowDimensions();
  const bottomGap = useBottomGap();
  const keyboard = useKeyboardHeight();
  const scroller = useRef<ScrollView>(null);
  const { shown, answer, author, interest } = game;
  const { noteOpen } = interest;

  return (
    <KeyboardAvoider>
      <GameDialog label={t('j8.said.label')} testID="j8-said">
        <View style={styles.title}>
          <Txt
            size={24}
            lh={36}
            weight={600}
            accessibilityRole="header"
            maxFontSizeMultiplier={typeRules.tightScale}
            style={styles.shrinks}
          >
            {t('j8.said.title')}
          </Txt>
          {shown && <Progress n={quoteNo(shown.left)} />}
        </View>

        <ScrollView
          ref={scroller}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          // What is being written stays in sight above the keyboard.
          onLayout={() => noteOpen && scroller.current?.scrollToEnd({ animated: false })}
          style={styles.scroll}
          contentContainerStyle={[styles.content, noteOpen ? styles.tight : height >= ROOMY && styles.airy]}
        >
          {shown && (
            <Animated.View key={shown.id} entering={rise(rm)}>
              <Card edged radius={22} padding={noteOpen ? 14 : 20}>
                <View testID="j8-said-quote">
                  <SaidQuote
                    quote={shown.quote}
                    size={noteOpen ? 17 : 20}
                    lh={noteOpen ? 26.35 : 31}
                    weight={500}
                    maxFontSizeMultiplier={typeRules.tightScale}
                  />
                </View>
              </Card>
            </Animated.View>
          )}
          {shown && (
            <View key={`${shown.id} faces`} accessibilityRole="radiogroup" style={styles.faces}>
              {game.faces.map(({ face, state }, index) => (
                <SaidAvatar
                  key={face.id}
                  face={face}
                  index={index}
                  state={state}
                  size={Math.min(122, (width - 56) / 3)}
                  disabled={game.closed}
                  onPress={() => game.guess(face.id)}
                />
              ))}
            </View>
          )}
          {answer && author && !noteOpen && (
            <NewsView
              entering={fadeIn(rm, { duration: D.exitShort, delay: D.slow })}
              // A long quote or large texts leave it below the edge.
              onLayout={() => scroller.current?.scrollToEnd({ animated: !rm })}
              testID="j8-said-result"
            >
              <Txt size={16} lh={25} weight={600} align="center">
                {t(answer.correct ? 'j8.said.right' : 'j8.said.wrong', { name: author.firstName })}
              </Txt>
            </NewsView>
          )}
          {noteOpen && author && (
            <Animated.View entering={rise(rm)}>
              <NoteField
                look="field"
                autoFocus
                value={interest.note}
                onChangeText={interest.setNote}
                maxLength={NOTE_MAX}
                label={t('j8.said.noteLabel', { name: author.firstName })}
                placeholder={t('j8.said.noteLabel', { name: author.firstName })}
                testID="j8-said-note"
              />
            </Animated.View>
          )}
        </ScrollView>

        <Footer style={[styles.footer, { paddingBottom: keyboard > 0 ? 8 : bottomGap - 2 }]}>
          {interest.offered && <Interest game={game} />}
          {answer ? (
            <TextLink label={t('j8.said.next')} onPress={game.next} testID="j8-said-next" />
          ) : (
            <TextLink
              label={t('j8.said.skip')}
              disabled={game.closed}
              onPress={game.skip}
              testID="j8-said-skip"
            />
          )}
        </Footer>
      </GameDialog>
    </KeyboardAvoider>
  );
}

/** Of the day's three quotes. */
function Progress({ n }: { n: number }) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <View {...labelled('image', t('j8.said.progress', { n }))} style={styles.dots}>
      {[1, 2, 3].map((k) => (
        <View key={k} style={[styles.dot, { backgroundColor: k <= n ? c.fg : c.edge }]} />
      ))}
    </View>
  );
}

function Interest({ game: { answer, interest } }: { game: Game }) {
  const { t } = useI18n();
  const { noteOpen, notesOn, note, pending } = interest;
  if (noteOpen) {
    return (
      <Button
        kind="ink"
        size={48}
        label={t('j8.said.send')}
        disabled={!note.trim()}
        loading={pending}
        onPress={interest.send}
        testID="j8-said-send"
      />
    );
  }
  return (
    <Button
      kind={answer?.correct ? 'ink' : 'outline'}
      size={48}
      icon={SparkleIcon}
      labelWeight={700}
      label={t(notesOn ? 'j8.said.note' : 'j8.said.interested')}
      loading={pending}
      onPress={interest.start}
      testID="j8-said-interest"
    />
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  shrinks: { flexShrink: 1 },
  dots: { flexDirection: 'row', gap: 5 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  scroll: { flex: 1, marginHorizontal: -18 },
  content: { paddingHorizontal: 18, paddingVertical: 16, gap: 24 },
  airy: { paddingTop: 44, gap: 36 },
  tight: { paddingVertical: 8, gap: 12 },
  faces: { flexDirection: 'row', justifyContent: 'center', gap: 10 },
  footer: { paddingTop: 12, gap: 2 },
});
