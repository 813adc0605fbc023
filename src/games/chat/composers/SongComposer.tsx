import { SONG_FIELD_MAX, type Song } from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/fields/TextField';

import { Form } from './FormSheet';

interface SongComposerProps {
  threadId: string;
  busy: boolean;
  onSave: (song: Song) => void;
}

export function SongComposer({ threadId, busy, onSave }: SongComposerProps) {
  const { t } = useI18n();
  const [title, setTitle] = useUnfinished(`song.${threadId}.title`, '');
  const [artist, setArtist] = useUnfinished(`song.${threadId}.artist`, '');
  const song = { title: title.trim(), artist: artist.trim() };

  const save = (
    <Button
      label={t('j5.playlist.save')}
      disabled={!song.title || !song.artist}
      loading={busy}
      onPress={() => onSave(song)}
      testID="j5-song-save"
    />
  );
  return (
    <Form action={save} busy={busy}>
      <TextField
        label={t('j5.playlist.songTitle')}
        value={title}
        onChangeText={setTitle}
        maxLength={SONG_FIELD_MAX}
        testID="j5-song-title"
      />
      <TextField
        label={t('j5.playlist.songArtist')}
        value={artist}
        onChangeText={setArtist}
        maxLength={SONG_FIELD_MAX}
        testID="j5-song-artist"
      />
    </Form>
  );
}
