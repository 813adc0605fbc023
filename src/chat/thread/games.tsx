import { use, useRef } from 'react';
import { View } from 'react-native';

import { useMe } from '@/core/me';
import type { HistoryMessage } from '@/core/wire/chat';
import type { ComposedKind, Song } from '@/core/wire/games';
import { BirthdayComposer } from '@/games/chat/composers/BirthdayComposer';
import { FormSheet } from '@/games/chat/composers/FormSheet';
import { GameSelect } from '@/games/chat/composers/GameSelect';
import { PhotosComposer } from '@/games/chat/composers/PhotosComposer';
import { SongComposer } from '@/games/chat/composers/SongComposer';
import { TwoTruthsComposer } from '@/games/chat/composers/TwoTruthsComposer';
import { useGameMove, useInvite } from '@/games/chat/game-state';
import { GameCard } from '@/games/chat/GameCard';
import { useI18n } from '@/i18n/use-i18n';

import { ShowWhole } from './ChatList';
import { useThreadScope, useThreadState, type ThreadScope } from './thread-scope';

/** Opens the place where an invitation of this kind is written. */
function pickGame(state: ThreadScope['state'], kind: ComposedKind): void {
  if (kind === 'birthday_card') state.setState({ gameSheet: null, writingBirthday: true });
  else state.setState({ gameSheet: kind, songGame: null });
}

export function GameRow({ m }: { m: HistoryMessage }) {
  const { threadId, detail, name, closed, state } = useThreadScope();
  const me = useMe().data;
  const frame = useRef<View>(null);
  const showWhole = use(ShowWhole);
  return (
    <View ref={frame} collapsable={false}>
      <GameCard
        threadId={threadId}
        gameId={m.gameId ?? ''}
        initial={m.game}
        peerName={name}
        myName={me?.profile?.first_name ?? ''}
        gender={detail?.peer.gender ?? null}
        closed={closed}
        onPlayAgain={(kind) => pickGame(state, kind)}
        onAddSong={(songGame) => state.setState({ gameSheet: 'playlist', songGame })}
        onBegin={() => frame.current && showWhole(frame.current)}
      />
    </View>
  );
}

export function BirthdayPanel() {
  const { threadId, state } = useThreadScope();
  const { invite, inviting } = useInvite(threadId);
  if (!useThreadState((now) => now.writingBirthday)) return null;
  const close = () => state.setState({ writingBirthday: false });
  return (
    <BirthdayComposer
      threadId={threadId}
      busy={inviting}
      onSend={(wish) => invite({ kind: 'birthday_card', ...wish }, close)}
      onClose={close}
    />
  );
}

/** The picker and the sheets in which an invitation is written. `onBack`: the picker was left backwards. */
export function GameSheets({ onBack }: { onBack: () => void }) {
  const { t } = useI18n();
  const { threadId, detail, name, state } = useThreadScope();
  const photos = useMe().data?.photos ?? [];
  const shown = useThreadState((now) => now.gameSheet);
  const songGame = useThreadState((now) => now.songGame);
  const { invite, inviting } = useInvite(threadId);
  const { move, sending } = useGameMove(threadId, songGame ?? '', 'playlist');

  // A late answer closes its own sheet, not one that was opened since.
  const close = (which: typeof shown) => () =>
    state.setState(({ gameSheet }) => ({ gameSheet: gameSheet === which ? null : gameSheet }));
  const sheet = (which: typeof shown) => ({ open: shown === which, onClose: close(which) });

  function back() {
    state.setState({ gameSheet: null });
    onBack();
  }

  function saveSong(song: Song) {
    if (songGame) move({ type: 'song', ...song }, { onSuccess: close('playlist') });
    else invite({ kind: 'playlist', ...song }, close('playlist'));
  }

  return (
    <>
      <GameSelect
        {...sheet('picker')}
        threadId={threadId}
        peerName={name}
        gameOpen={!!detail?.openGameId}
        birthday={!!detail?.peerBirthday}
        onBack={back}
        onPick={(kind) => pickGame(state, kind)}
      />
      <FormSheet {...sheet('two_truths')} title={t('j8.chat.name.two_truths')} testID="j8-truths-sheet">
        <TwoTruthsComposer
          threadId={threadId}
          busy={inviting}
          onSend={(truths) => invite({ kind: 'two_truths', ...truths }, close('two_truths'))}
        />
      </FormSheet>
      <FormSheet {...sheet('three_photos')} title={t('j5.photos.compose.title')} testID="j5-photos-composer">
        <PhotosComposer
          threadId={threadId}
          // The other one sees no others. No later one moves up: a review that ends would exchange the chosen photo.
          photos={photos.slice(0, 3).flatMap(({ url, status }) => (status === 'approved' && url) || [])}
          busy={inviting}
          onSend={(story) => invite({ kind: 'three_photos', ...story }, close('three_photos'))}
        />
      </FormSheet>
      <FormSheet {...sheet('playlist')} title={t('j5.game.name.playlist')} testID="j5-song-sheet">
        <SongComposer threadId={threadId} busy={inviting || sending !== null} onSave={saveSong} />
      </FormSheet>
    </>
  );
}
