import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApiError } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Button } from '@/ui/controls/Button';
import { Dialog } from '@/ui/overlay/Dialog';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { FormScreen } from '@/ui/page-scaffolds';
import { useGoBack } from '@/ui/use-go-back';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

import { useLeaderboard } from './leaderboard-api';
import { leaveBoard, renameOnBoard } from './membership';
import { isNicknameRefusal, nicknameShape } from './nickname';
import { NicknameForm } from './NicknameForm';

/** Changes the nickname on the board, or takes it off. */
export function LeaderboardSettings() {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const { data: board, isStale } = useLeaderboard('week');
  const current = board?.nickname ?? '';
  const { busy, run } = useSingleFlight();
  const [action, setAction] = useState<'save' | 'leave'>('save');
  const [edited, setEdited] = useUnfinished<string | null>('nickname', null, current);
  const [error, setError] = useState<string | null>(null);
  const [asking, setAsking] = useState(false);
  const [done, setDone] = useState(false);
  useOnceInFront(done, useGoBack('/leaderboard'));
  // They may have left on another phone.
  useOnceInFront(board?.joined === false && !isStale && !busy && !done, () =>
    router.replace('/leaderboard/join'),
  );
  const nickname = edited ?? current;

  function finish(text: TextKey) {
    toast.show({ kind: 'success', text: t(text) });
    setDone(true);
  }

  function save() {
    if (nicknameShape(nickname) !== 'ok') return setError(t('j11b.lb.nickname.error'));
    setAction('save');
    setError(null);
    run(async () => {
      try {
        if (nickname !== current) await renameOnBoard(nickname);
        else void queryClient.invalidateQueries({ queryKey: keys.points.boards });
        finish('j11b.lb.saved');
      } catch (failure) {
        if (isNicknameRefusal(failure)) setError(t('j11b.lb.nickname.error'));
        else if (!(failure instanceof ApiError && failure.code === 'not_joined')) showError(failure);
      }
    });
  }

  function leave() {
    setAsking(false);
    setAction('leave');
    run(() => leaveBoard().then(() => finish('j11b.lb.left'), showError));
  }

  const working = busy || done;
  return (
    <>
      <FormScreen
        title={t('j11b.lb.title')}
        titleSize={17}
        mark={false}
        testID="board-settings-screen"
        footer={
          <View style={styles.footer}>
            <Button
              kind="ink"
              label={t('j11b.lb.save')}
              disabled={!nickname}
              loading={working && action === 'save'}
              onPress={save}
              testID="board-save"
            />
            <Button
              kind="outline"
              label={t('j11b.lb.leave')}
              loading={working && action === 'leave'}
              onPress={() => !working && setAsking(true)}
              testID="board-leave"
            />
          </View>
        }
      >
        <NicknameForm
          title={t('j11b.lb.settings.title')}
          value={nickname}
          onChange={(text) => {
            setEdited(text);
            setError(null);
          }}
          onSubmit={save}
          error={error}
          busy={working}
        />
      </FormScreen>
      <Dialog
        open={asking}
        title={t('j11b.lb.leave.title')}
        body={t('j11b.lb.leave.body')}
        cancel={{ label: t('j11b.lb.leave.stay'), onPress: () => setAsking(false), testID: 'board-stay' }}
        confirm={{ label: t('j11b.lb.leave.go'), onPress: leave, testID: 'board-leave-go' }}
        testID="lb-leave"
      />
    </>
  );
}

const styles = StyleSheet.create({ footer: { gap: 10 } });
