import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { Photo } from '@/ui/Photo';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { BodyProps } from '../card-context';
import { offersEndActions } from '../game-rules';
import { LinkAction } from '../kit/actions';
import { MeetArc } from '../kit/arcs';
import { PhotoChoices } from '../kit/choices';
import { Question, WaitingFor, Written } from '../kit/lines';
import { useWording } from '../wording';

export function ThreePhotos({ v, ctx }: BodyProps<'three_photos'>) {
  const { c } = useTheme();
  const { t } = useI18n();
  const worded = useWording();
  const [index, setIndex] = useState<number | null>(null);
  const sender = v.invitedByMe;
  const prompt = worded(sender ? 'j5.photos.mine' : 'j5.photos.p', v.prompt, { name: ctx.peerName });

  if (v.status === 'done' && v.answer !== null) {
    return (
      <>
        <Txt v="caption" color="fg3">
          {sender ? prompt : t(v.guess === v.answer ? 'j5.photos.right' : 'j5.photos.wrong')}
        </Txt>
        <View style={styles.told}>
          <View style={[styles.thumbnail, { backgroundColor: c.fill }]}>
            <Photo uri={v.photos[v.answer]} />
          </View>
          {!!v.story && <Written style={styles.story}>{`«${v.story}»`}</Written>}
        </View>
        <MeetArc />
        {!sender && offersEndActions(ctx) && (
          <LinkAction label={t('j5.photos.yourStory')} onPress={ctx.again} testID="j5-photos-yours" />
        )}
      </>
    );
  }

  if (!v.yourTurn || ctx.closed) return <WaitingFor ctx={ctx} />;

  return (
    <>
      <Question>{prompt}</Question>
      <PhotoChoices photos={v.photos} chosen={index} onChoose={setIndex} testID="j5-photos" />
      <Button
        size={48}
        label={t('j5.photos.pick')}
        disabled={index === null}
        loading={ctx.busy}
        onPress={() => index !== null && ctx.move({ type: 'guess', index })}
        testID="j5-photos-pick"
      />
    </>
  );
}

const styles = StyleSheet.create({
  told: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  thumbnail: { width: 70, height: 64, borderRadius: 12, overflow: 'hidden' },
  story: { flex: 1 },
});
