import { StyleSheet, View } from 'react-native';

import type { ThreadGameKind } from '@/core/wire/games';
import { hasText, type TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { Dg, type DgName } from '@/ui/glyphs/glyphs';
import type { ColorRole } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { CardContext } from './card-context';
import { offersEndActions, type InviteState } from './game-rules';
import { ActionRow, CardButton } from './kit/actions';
import { CardShell, type Shell } from './kit/CardShell';
import { CardLine } from './kit/lines';

type Invitation = Exclude<InviteState, 'game' | 'gone'>;

const LOOKS: Record<Invitation, { glyph: DgName; tone: ColorRole; note?: TextKey }> = {
  pending: { glyph: 'clock', tone: 'fg2' },
  received: { glyph: 'bell', tone: 'fg2' },
  accepted: { glyph: 'check', tone: 'successStrong' },
  declined: { glyph: 'info', tone: 'fg2', note: 'j8.invite.declinedNote' },
  expired: { glyph: 'clock', tone: 'fg3' },
  unavailable: { glyph: 'info', tone: 'fg3', note: 'j8.invite.unavailableNote' },
};

/** How a kind introduces itself to the one who is invited. */
function pitchOf(kind: ThreadGameKind): { sub: TextKey; body?: TextKey } {
  if (kind === 'xo') return { sub: 'j8.xo.invitedYou', body: 'j8.xo.inviteBody' };
  if (kind === 'bottle') return { sub: 'j8.bottle.inviteSub', body: 'j8.bottle.inviteBody' };
  if (kind === 'two_truths') return { sub: 'j8.truths.invitedYou', body: 'j8.truths.inviteBody' };
  const body = `j5.game.invite.sub.${kind}`;
  return { sub: 'j8.invite.invitedYou', body: kind !== 'playlist' && hasText(body) ? body : undefined };
}

interface InviteCardProps {
  state: Invitation;
  /** The state in words. */
  status: string;
  ctx: CardContext;
  shell: Shell;
  onOpen: () => void;
}

export function InviteCard(props: InviteCardProps) {
  const { state, status, ctx, shell } = props;
  const { t } = useI18n();
  const pitch = state === 'received' ? pitchOf(shell.kind) : undefined;
  const sub = pitch?.sub ?? (shell.mine ? 'j8.invite.youInvited' : 'j8.invite.invitedYou');
  const { note, ...look } = LOOKS[state];
  const name = ctx.peerName;

  return (
    <CardShell {...shell} sub={t(sub, { name, mark: 'O' })} quiet={look.tone === 'fg3'}>
      {pitch?.body && <CardLine>{t(pitch.body, { name })}</CardLine>}
      <StatusLine {...look} text={status} note={note && t(note)} testID="j8-invite-status" />
      <Actions {...props} />
    </CardShell>
  );
}

interface StatusLineProps {
  glyph: DgName;
  text: string;
  note?: string;
  tone: ColorRole;
  testID: string;
}

function StatusLine({ glyph, text, note, tone, testID }: StatusLineProps) {
  return (
    <View testID={testID} style={styles.status}>
      <View style={styles.glyph}>
        <Dg name={glyph} size={18} color={tone} />
      </View>
      <View style={styles.words}>
        <Txt size={13} lh={20} weight={700} color={tone} aria-live="polite">
          {text}
        </Txt>
        {note && (
          <Txt v="caption" color={tone === 'fg3' ? 'fg3' : 'fg2'}>
            {note}
          </Txt>
        )}
      </View>
    </View>
  );
}

function Actions({ state, ctx, shell, onOpen }: InviteCardProps) {
  const { t } = useI18n();
  const { busy, move } = ctx;
  const alone = { size: 44, width: 'full', loading: busy } as const;

  if (state === 'pending') {
    const withdraw = () => move({ type: 'withdraw' });
    return (
      <Button
        {...alone}
        kind="outline"
        label={t('j8.invite.withdraw')}
        onPress={withdraw}
        testID="j8-invite-withdraw"
      />
    );
  }
  if (state === 'accepted') {
    return (
      <Button {...alone} kind="ink" label={t('j8.invite.open')} onPress={onOpen} testID="j8-invite-open" />
    );
  }
  if (state === 'expired' && shell.mine && offersEndActions(ctx)) {
    return (
      <Button
        {...alone}
        kind="outline"
        tone="fg2"
        label={t('j8.invite.again')}
        onPress={ctx.again}
        testID="j8-invite-again"
      />
    );
  }
  if (state !== 'received') return null;
  return (
    <ActionRow>
      <CardButton
        label={t(shell.kind === 'bottle' ? 'j8.bottle.play' : 'j8.invite.play')}
        loading={busy}
        onPress={() => move({ type: 'accept' })}
        testID="j8-invite-play"
      />
      <CardButton
        kind="outline"
        label={t('j8.invite.notNow')}
        disabled={busy}
        onPress={() => move({ type: 'decline' })}
        testID="j8-invite-notnow"
      />
    </ActionRow>
  );
}

const styles = StyleSheet.create({
  status: { flexDirection: 'row', gap: 8 },
  glyph: { paddingTop: 1 },
  words: { flex: 1, gap: 2 },
});
