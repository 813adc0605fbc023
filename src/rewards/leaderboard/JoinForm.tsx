import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApiError } from '@/core/errors';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Button } from '@/ui/controls/Button';
import { Dialog } from '@/ui/overlay/Dialog';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { FormScreen } from '@/ui/page-scaffolds';
import { Switch } from '@/ui/rows/Switch';
import { Txt } from '@/ui/Txt';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';
import { useStillThere } from '@/ui/use-still-there';

import { useLeaderboard } from './leaderboard-api';
import { joinBoard, readMembership } from './membership';
import { isNicknameRefusal, nicknameShape, suggestNickname } from './nickname';
import { NicknameForm } from './NicknameForm';

/** Takes the nickname, with a suggestion to begin with. */
export function JoinForm({ onLeave }: { onLeave: () => void }) {
  const { t, lang } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const { data: board, isStale } = useLeaderboard('week');
  const { busy, run } = useSingleFlight();
  /** Whoever has left the form meanwhile has thought better of it: nothing more is sent. */
  const stillThere = useStillThere();
  const [suggestion, setSuggestion] = useState(() => suggestNickname(lang));
  const [nickname, setNickname] = useUnfinished('nickname.join', suggestion, null);
  const [shown, setShown] = useState(true);
  const [error, setError] = useState<string | null>(null);
  const [verifyFirst, setVerifyFirst] = useState(false);
  const [joined, setJoined] = useState(false);
  useOnceInFront(joined, onLeave);
  // On a slow line the way here is open before the board says that they are on it.
  useOnceInFront(board?.joined === true && !isStale && !busy && !joined, () =>
    router.replace('/leaderboard/settings'),
  );

  const join = async (name: string, again = false): Promise<void> => {
    try {
      await joinBoard(name);
      toast.show({ kind: 'success', text: t('j11b.lb.joined') });
      setJoined(true);
    } catch (failure) {
      const code = failure instanceof ApiError ? failure.code : null;
      if (code === 'NICKNAME_TAKEN' && name === suggestion && !again && stillThere()) {
        const next = suggestNickname(lang, name);
        setSuggestion(next);
        setNickname(next);
        await join(next, true);
      } else if (isNicknameRefusal(failure)) setError(t('j11b.lb.nickname.error'));
      else if (code === 'verification_required') setVerifyFirst(true);
      else showError(failure);
    }
  };

  const ready = shown && nickname !== '';

  function send() {
    if (!ready) return;
    if (nicknameShape(nickname) !== 'ok') return setError(t('j11b.lb.nickname.error'));
    setError(null);
    run(async () => {
      // The board at hand may be older than the verification, and joining again would replace the nickname.
      const now = await readMembership().catch(showError);
      if (!now || now.joined || !stillThere()) return;
      if (now.verified === false) setVerifyFirst(true);
      else await join(nickname);
    });
  }

  return (
    <>
      <FormScreen
        title={t('j11b.lb.title')}
        titleSize={17}
        mark={false}
        testID="board-join-screen"
        footer={
          <View style={styles.footer}>
            {!shown && (
              <Txt size={13} lh={21} color="fg2" align="center">
                {t('j11b.lb.join.showOff')}
              </Txt>
            )}
            <Button
              kind="ink"
              label={t('j11b.lb.join.cta')}
              disabled={!ready}
              loading={busy || joined}
              onPress={send}
              testID="board-join-send"
            />
            <Button
              kind="outline"
              label={t('j11b.lb.join.later')}
              onPress={() => !joined && onLeave()}
              testID="board-join-later"
            />
          </View>
        }
      >
        <NicknameForm
          title={t('j11b.lb.join.title')}
          value={nickname}
          onChange={(text) => {
            setNickname(text);
            setError(null);
          }}
          onSubmit={send}
          error={error}
          busy={busy}
        >
          <View style={styles.row}>
            <Txt v="rowLabel" style={styles.fill}>
              {t('j11b.lb.show')}
            </Txt>
            <Switch value={shown} onValueChange={setShown} label={t('j11b.lb.show')} testID="board-show" />
          </View>
        </NicknameForm>
      </FormScreen>
      <Dialog
        open={verifyFirst}
        title={t('j11b.lb.join.verify')}
        cancel={{ label: t('j11b.lb.join.later'), onPress: () => setVerifyFirst(false) }}
        confirm={{
          kind: 'ink',
          label: t('j11b.lb.join.verifyCta'),
          onPress: () => {
            setVerifyFirst(false);
            router.push('/verification/review');
          },
        }}
        tapKey="lb-join"
        testID="lb-join"
      />
    </>
  );
}

const styles = StyleSheet.create({
  footer: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56 },
  fill: { flex: 1 },
});
