import { useState } from 'react';

import { SONG_FIELD_MAX, type Song } from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/fields/TextField';

import { Form, FormSheet, type SheetState } from './FormSheet';

export function SongSheet({
  busy,
  onSave,
  ...sheet
}: SheetState & { busy: boolean; onSave: (song: Song) => void }) {
  const { t } = useI18n();
  const [title, setTitle] = useState('');
  const [artist, setArtist] = useState('');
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
