import { SONG_FIELD_MAX, type Song } from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/fields/TextField';

import { Form, FormSheet, type SheetState } from './FormSheet';

interface SongSheetProps extends SheetState {
  threadId: string;
  busy: boolean;
  onSave: (song: Song) => void;
}

export function SongSheet({ threadId, busy, onSave, ...sheet }: SongSheetProps) {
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
    <FormSheet {...sheet} title={t('j5.game.name.playlist')} testID="j5-song-sheet">
      <Form action={save}>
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
    </FormSheet>
  );
}
