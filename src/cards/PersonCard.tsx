import { createContext, memo, use, useRef, useState, type ComponentProps, type Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { AboutChips } from '@/about-me/AboutChips';
import type { ProfileCard } from '@/core/wire/discover';
import type { ElementReaction, InterestElement } from '@/core/wire/interest';
import type { ProfilePrompt } from '@/core/wire/profile';
import { genderKey, useLabels } from '@/i18n/labels';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { OutOfReach } from '@/ui/OutOfReach';
import { usePrefetched } from '@/ui/Photo';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { CardFacts, CardHead } from './CardHead';
import { InterestChips } from './InterestChips';
import { PhotoCarousel } from './PhotoCarousel';
import { PromptCard } from './PromptCard';
import { ReactionFan } from './ReactionFan';
import type { TapPoint } from './Sparkle';
import { useCardLines } from './use-card-lines';
import { useFan } from './use-fan';
import { VoiceSection } from './VoiceCard';

/** Any lower, and a portrait is cut across the face. */
const PHOTO_MIN = 240;
/** The tallest photo above an answer or a voice. */
const PHOTO_WITH_SECTION = 286;
/** In a lower feed the chips would push the face off the screen, and follow the photo instead. */
const ROOM_FOR_CHIPS = 540;
/** In a lower one still, as under two banners on a small phone, the facts follow it too. */
const ROOM_FOR_FACTS = 400;

export interface CardActions {
  /** Without it the card has no sparkles and no reactions. */
  onElement?: (element: InterestElement, point: TapPoint | null) => void;
  onFanChange?: (open: boolean) => void;
  onReport?: () => void;
  onViewer?: (index: number) => void;
  onDetails?: () => void;
}

interface PersonCardProps {
  card: ProfileCard;
  /** The height of the feed, which the card's first screen fills. */
  viewport: number;
  /** Where the feed begins in the window. */
  feedTop: number;
  /** The feed's current row. */
  active: boolean;
  band?: string | null;
  actions: CardActions;
  /** The element that interest is being sent in. */
  chosen?: InterestElement | null;
  /** The key of the answer whose edge flashes. */
  coralEdge?: string | null;
  reaction?: { promptKey: string; kind: ElementReaction } | null;
  showElementHint?: boolean;
  nameRef?: Ref<View>;
  /** A `FullBleedCard` behind the feed shows in place of the first screen. */
  fullBleed?: boolean;
  testID?: string;
}

/** Whether the card is the current one. Only photos and voice ask, so that the rest isn't drawn anew during a fling. */
const Current = createContext(false);

/** One person of the deck. It reports what the member chose and decides nothing. */
export function PersonCard({ active, feedTop, testID, ...content }: PersonCardProps) {
  const { card, actions } = content;
  const { box, anchor, open, close } = useFan(active, feedTop, actions.onFanChange);
  const [activeAtFirst] = useState(active);
  usePrefetched(active ? card.photos[1]?.url : undefined);

  return (
    <View ref={box} collapsable={false} testID={testID}>
      <OutOfReach when={!!anchor} style={styles.card}>
        <Current value={active}>
          <Sections {...content} animate={activeAtFirst} fanOn={anchor?.key} onFan={open} />
        </Current>
      </OutOfReach>
      {anchor && (
        <ReactionFan
          anchor={anchor}
          onClose={close}
          onPick={(kind) => {
            close();
            actions.onElement?.({ kind: 'prompt', ref: anchor.key, reaction: kind }, null);
          }}
        />
      )}
    </View>
  );
}

interface SectionsProps extends Omit<PersonCardProps, 'active' | 'feedTop' | 'testID'> {
  animate: boolean;
  /** The key of the answer that the fan is open on. */
  fanOn: string | undefined;
  onFan: AnswerProps['onFan'];
}

const Sections = memo(function Sections({
  card,
  viewport,
  band,
  actions,
  chosen,
  coralEdge,
  reaction,
  showElementHint = false,
  nameRef,
  fullBleed = false,
  animate,
  fanOn,
  onFan,
}: SectionsProps) {
  const { t } = useI18n();
  const labels = useLabels();
  const { onElement, onReport, onViewer, onDetails } = actions;

  const { photos, prompts, voiceIntro, gender } = card;
  const [first, ...further] = prompts;
  const hasSection = !!first || !!voiceIntro;
  const starter = labels.starter(card);
  const chosenOf = (kind: InterestElement['kind']) => (chosen?.kind === kind ? chosen.ref : undefined);

  const answer = (prompt: ProfilePrompt) => (
    <Answer
      key={prompt.key}
      prompt={prompt}
      chosen={chosenOf('prompt') === prompt.key}
      coralEdge={coralEdge === prompt.key}
      pressedForFan={fanOn === prompt.key}
      reaction={reaction?.promptKey === prompt.key ? reaction.kind : undefined}
      onElement={onElement}
      onFan={onElement && onFan}
    />
  );
  const carousel = photos.length > 0 && (
    <Photos
      photos={photos}
      onOpen={onViewer}
      onInterest={onElement && ((photo, _index, point) => onElement({ kind: 'photo', ref: photo.id }, point))}
      chosenId={chosenOf('photo')}
      testID="card-photos"
    />
  );
  const room = viewport / useTheme().fontScale;
  const roomy = room >= ROOM_FOR_CHIPS;
  const showMeta = room >= ROOM_FOR_FACTS || !photos.length;
  const chips = <AboutChips about={card.about} variant="card" />;
  const voice = (
    <Voice
      card={card}
      chosen={chosenOf('voice') === 'intro'}
      onInterest={onElement && ((point) => onElement({ kind: 'voice', ref: 'intro' }, point))}
      testID="card-voice"
    />
  );

  return (
    <>
      {fullBleed ? (
        <BleedTouch card={card} viewport={viewport} onViewer={onViewer} onDetails={onDetails} />
      ) : (
        // What doesn't fit beside the smallest photo moves the rest down, and is never cut or covered.
        <View style={[styles.firstScreen, { minHeight: viewport }]}>
          <View style={styles.head}>
            <CardHead
              card={card}
              band={band}
              showMeta={showMeta}
              onReport={onReport}
              nameRef={nameRef}
              onName={onDetails}
              animate={animate}
            />
            {roomy && chips}
          </View>
          {carousel && (
            <View style={[styles.photos, hasSection && { maxHeight: PHOTO_WITH_SECTION }]}>{carousel}</View>
          )}
          {!showMeta && <CardFacts card={card} band={band} animate={animate} />}
          {!roomy && chips}
          {first ? answer(first) : voice}
          {showElementHint && (hasSection || photos.length > 0) && (
            <Txt size={12.5} lh={20} color="fg3">
              {t(`j4.card.elementHint.${genderKey(gender)}`)}
            </Txt>
          )}
          {starter && (
            <Txt size={12.5} lh={20} color="fg3" testID="card-starter" style={styles.starter}>
              {starter}
            </Txt>
          )}
        </View>
      )}

      <View style={[styles.rest, fullBleed && styles.section]}>
        {further.length > 0 && (
          <Txt size={13} lh={20} color="fg3">
            {t('j4.card.about', { name: card.firstName })}
          </Txt>
        )}
        {further.map(answer)}
        {first && voiceIntro && <View style={styles.section}>{voice}</View>}
        <InterestChips subs={card.interestSubs} />
      </View>
    </>
  );
});

function Photos(carousel: Omit<ComponentProps<typeof PhotoCarousel>, 'active'>) {
  return <PhotoCarousel {...carousel} active={use(Current)} />;
}

function Voice(voice: Omit<ComponentProps<typeof VoiceSection>, 'active'>) {
  return <VoiceSection {...voice} active={use(Current)} />;
}

interface AnswerProps extends Pick<
  ComponentProps<typeof PromptCard>,
  'chosen' | 'coralEdge' | 'pressedForFan' | 'reaction'
> {
  prompt: ProfilePrompt;
  onElement: CardActions['onElement'];
  onFan?: (key: string, answer: View | null) => void;
}

function Answer({
  prompt: { key, answer },
  chosen,
  coralEdge,
  pressedForFan,
  reaction,
  onElement,
  onFan,
}: AnswerProps) {
  const question = useLabels().prompt(key);
  const own = useRef<View>(null);
  if (!question) return null;
  return (
    <View ref={own} collapsable={false}>
      <PromptCard
        question={question}
        answer={answer}
        chosen={chosen}
        coralEdge={coralEdge}
        pressedForFan={pressedForFan}
        reaction={reaction}
        onInterest={onElement && ((point) => onElement({ kind: 'prompt', ref: key }, point))}
        onLongPress={onFan && (() => onFan(key, own.current))}
        testID={`prompt-${key}`}
      />
    </View>
  );
}

type BleedTouchProps = Pick<PersonCardProps, 'card' | 'viewport'> &
  Pick<CardActions, 'onViewer' | 'onDetails'>;

/** What can be pressed of the `FullBleedCard` behind the feed, and read by a screen reader. */
function BleedTouch({ card, viewport, onViewer, onDetails }: BleedTouchProps) {
  const { t, lang } = useI18n();
  const { name, goal, both } = useCardLines(card);
  return (
    <View style={{ height: viewport }}>
      <Pressable
        accessibilityRole="imagebutton"
        accessibilityLabel={t('j4.card.photos')}
        onPress={() => onViewer?.(0)}
        testID="bleed-photo"
        style={styles.bleedPhoto}
      />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={name}
        accessibilityValue={{ text: listed(lang, card.verified && t('common.verified'), goal, both) }}
        onPress={onDetails}
        testID="bleed-name"
        style={styles.bleedName}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 18 },
  bleedPhoto: { flex: 1 },
  bleedName: { height: 128 },
  firstScreen: { gap: 12, paddingTop: 8, paddingBottom: 12 },
  head: { gap: 8 },
  photos: { flexGrow: 1, minHeight: PHOTO_MIN },
  section: { marginTop: 12 },
  starter: { marginTop: 2 },
  rest: { gap: 12, paddingBottom: 24 },
});
