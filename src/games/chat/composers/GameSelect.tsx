import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { ListRow } from '@/ui/rows/ListRow';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { nameKey } from '../game-rules';
import { useInvite } from '../game-state';
import { GameTile } from '../kit/CardShell';
import { Radio } from '../kit/choices';
import { gameIcon } from '../kit/icons';
import { CardLine } from '../kit/lines';
import { Form, FormSheet, type SheetState } from './FormSheet';
import { TwoTruthsComposer } from './TwoTruthsComposer';

const SELECT_KINDS = [
  'xo',
  'bottle',
  'this_or_that',
  'guess_answer',
  'finish_line',
  'three_photos',
  'two_truths',
] as const;
type SelectKind = (typeof SELECT_KINDS)[number];

const NEW_KINDS: SelectKind[] = ['xo', 'bottle'];

interface GameSelectProps extends SheetState {
  threadId: string;
  peerName: string;
  /** A game of this conversation is not over yet. */
  gameOpen: boolean;
  /** It is the other person's birthday. */
  birthday: boolean;
  onBack: () => void;
  /** For the two kinds that are written outside the picker. */
  onPick: (kind: 'three_photos' | 'birthday_card') => void;
}

export function GameSelect(props: GameSelectProps) {
  const { open, onClose, threadId, peerName: name, birthday, onBack, onPick } = props;
  const { t } = useI18n();
  const { invite, inviting } = useInvite(threadId);
  const [kind, setKind] = useState<SelectKind>('xo');
  const [writing, setWriting] = useState(false);

  // The sheet leaves as it stood, though its own invitation has opened a game; it comes back with the list.
  const [gameOpen, setGameOpen] = useState(props.gameOpen);
  if (open && !inviting && gameOpen !== props.gameOpen) setGameOpen(props.gameOpen);
  const [wasOpen, setWasOpen] = useState(open);
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) setWriting(false);
  }

  function send() {
    feedback('send');
    if (kind === 'two_truths') setWriting(true);
    else if (kind === 'three_photos') onPick(kind);
    else invite({ kind }, onClose);
  }

  const action = (
    <>
      <Txt v="caption" color="fg3" align="center">
        {t(name ? 'j8.select.foot' : 'j8.select.footNoName', { name })}
      </Txt>
      <Button
        kind="ink"
        label={t('j8.select.send', { game: t(`j8.select.short.${kind}`) })}
        disabled={gameOpen}
        loading={inviting}
        onPress={send}
        testID="j8-game-select-send"
      />
    </>
  );
  const listTitle = name ? 'j8.select.title' : 'j8.select.titleNoName';

  return (
    <FormSheet
      open={open}
      onClose={onClose}
      title={t(writing ? 'j8.chat.name.two_truths' : listTitle, { name })}
      onBack={writing ? () => setWriting(false) : onBack}
      testID="j8-game-select"
    >
      {writing ? (
        <TwoTruthsComposer
          threadId={threadId}
          busy={inviting}
          onSend={(truths) => invite({ kind: 'two_truths', ...truths }, onClose)}
        />
      ) : (
        <Form action={action}>
          {gameOpen && <CardLine testID="j8-game-select-open">{t('j5.game.inProgress')}</CardLine>}
          {birthday && (
            <ListRow
              icon={gameIcon('birthday_card')}
              label={t('j5.bday.send')}
              onPress={() => onPick('birthday_card')}
              testID="j5-choose-birthday_card"
            />
          )}
          <View accessibilityRole="radiogroup" style={[styles.kinds, gameOpen && styles.dimmed]}>
            {SELECT_KINDS.map((each) => (
              <SelectRow
                key={each}
                kind={each}
                selected={each === kind}
                disabled={gameOpen}
                onPress={() => setKind(each)}
              />
            ))}
          </View>
        </Form>
      )}
    </FormSheet>
  );
}

interface SelectRowProps {
  kind: SelectKind;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
}

function SelectRow({ kind, ...radio }: SelectRowProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const title = t(kind === 'this_or_that' ? 'j8.select.title.this_or_that' : nameKey(kind));
  const sub = t(`j8.select.sub.${kind}`);
  const badge = NEW_KINDS.includes(kind) && t('j8.select.new');
  return (
    <Radio
      {...radio}
      label={listed(lang, title, sub, badge)}
      testID={`j8-select-${kind}`}
      style={[styles.row, radio.selected && { borderColor: c.fg, backgroundColor: c.selected }]}
    >
      <GameTile kind={kind} />
      <View style={styles.words}>
        <Txt size={15} lh={22} weight={700}>
          {title}
        </Txt>
        <Txt size={12.5} lh={19} color="fg2">
          {sub}
        </Txt>
      </View>
      {badge && (
        <View style={[styles.badge, { borderColor: c.control }]}>
          <Txt v="pill">{badge}</Txt>
        </View>
      )}
    </Radio>
  );
}

const styles = StyleSheet.create({
  kinds: { gap: 4 },
  dimmed: { opacity: 0.45 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 16,
    borderWidth: 1.5,
    borderColor: 'transparent',
  },
  words: { flex: 1 },
  badge: { paddingHorizontal: 9, paddingVertical: 1, borderRadius: 999, borderWidth: 1 },
});
