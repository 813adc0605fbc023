import { MusicNoteIcon } from 'phosphor-react-native/src/icons/MusicNote';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/Icon';
import { Hairline } from '@/ui/rows/Hairline';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { BodyProps } from '../card-context';
import { ActionRow, CardButton } from '../kit/actions';
import { Question, Written } from '../kit/lines';
import { useStoredFlag } from '../use-stored-flag';

export function Playlist({ v, ctx, onAdd }: BodyProps<'playlist'> & { onAdd: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const [opened, open] = useStoredFlag(`chat.playlist.open.${v.id}`);
  const theirs = v.songs.find(({ mine }) => !mine);

  if (theirs && !opened && !v.invitedByMe && !ctx.closed) {
    return (
      <>
        <Txt>
          {t('j5.playlist.added', { name: ctx.peerName, title: theirs.title, artist: theirs.artist })}
        </Txt>
        <ActionRow>
          <CardButton
            kind="coral"
            size={48}
            label={t('j5.playlist.listen')}
            onPress={open}
            testID="j5-playlist-listen"
          />
          <CardButton
            kind="outline"
            size={48}
            label={t('j5.playlist.later')}
            onPress={open}
            testID="j5-playlist-later"
          />
        </ActionRow>
      </>
    );
  }

  return (
    <>
      <View>
        <Question>{t('j5.playlist.title')}</Question>
        {v.songs.map(({ title, artist, mine }, place) => (
          <View key={place} style={styles.song}>
            <View style={[styles.disc, { backgroundColor: c.fill }]}>
              <Icon as={MusicNoteIcon} size={16} color="fg3" />
            </View>
            <View style={styles.words}>
              <Written weight={600} numberOfLines={1}>
                {title}
              </Written>
              <Txt v="caption" color="fg2" numberOfLines={1}>
                {t('j5.playlist.by', { artist, who: mine ? t('j5.game.you') : ctx.peerName })}
              </Txt>
            </View>
            {place < v.songs.length - 1 && <Hairline />}
          </View>
        ))}
      </View>
      {v.yourTurn && !ctx.closed && (
        <Button
          kind="outline"
          size={44}
          width="full"
          icon={PlusIcon}
          label={t('j5.playlist.addThis')}
          onPress={onAdd}
          testID="j5-playlist-add"
          style={{ borderStyle: 'dashed', borderColor: c.control }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  song: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1 },
});
