import { Image } from 'expo-image';
import { CameraPlusIcon } from 'phosphor-react-native/src/icons/CameraPlus';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { useLostPick } from '@/shell/pick-for';
import { ArcLoader } from '@/ui/controls/loaders';
import { ArcDraw, arcLength } from '@/ui/glyphs/ArcDraw';
import { Icon } from '@/ui/Icon';
import { D, popIn, useRm } from '@/ui/motion';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { PressableScale } from '@/ui/PressableScale';
import { onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { pickImage, toJpeg, type PickedImage } from '../../gallery/pick-images';
import { profileApi, refreshMe } from '../../profile-api';

const PLACE = 'pet';
const BOX = 144;
const CIRCLE = 132;

/** The photo is sent as soon as it is picked, whatever becomes of the step. */
export function PetPhotoSlot({ url }: { url: string | null }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const showError = useApiErrorToast();
  const { run } = useSingleFlight();
  const [sending, setSending] = useState<string | null>(null);
  const [sent, setSent] = useState<string | null>(null);
  const picture = sending ?? sent ?? url;

  async function send(picking: Promise<PickedImage | null>) {
    const image = await picking;
    if (!image) return;
    setSending(image.uri);
    await profileApi.uploadPetPhoto(image);
    setSent(image.uri);
    void refreshMe();
  }

  const change = (pick = () => pickImage(PLACE)) =>
    run(() => {
      const picked = pick();
      return send(picked)
        .catch((error: unknown) => showError(error, () => change(() => picked)))
        .then(() => setSending(null));
    });
  useLostPick(PLACE, ([photo]) => change(() => toJpeg(photo)));

  return (
    <Animated.View entering={popIn(rm, { from: 0.9 })} style={styles.row}>
      <PressableScale
        accessibilityLabel={t('j3.pets.photoLabel')}
        accessibilityState={{ busy: sending !== null }}
        onPress={() => change()}
        testID="pet-photo"
        style={styles.box}
      >
        <View
          style={[
            styles.circle,
            { backgroundColor: c.raised },
            !picture && [styles.empty, { borderColor: c.edge }],
          ]}
        >
          {picture ? (
            <Image
              source={{ uri: picture }}
              contentFit="cover"
              transition={D.base}
              style={StyleSheet.absoluteFill}
            />
          ) : (
            <Icon as={CameraPlusIcon} color="fg3" />
          )}
          {sending && (
            <View style={styles.veil}>
              <ArcLoader size={22} color={c.onInverse} appearAfter={0} />
            </View>
          )}
        </View>
        <View aria-hidden style={styles.arc}>
          <Svg width={BOX} height={BOX}>
            <ArcDraw d="M72 2A70 70 0 0 1 142 72" length={arcLength(70, 90)} stroke={c.fg3} strokeWidth={2} />
          </Svg>
        </View>
      </PressableScale>
      <View style={styles.texts}>
        <Txt size={14} lh={22} weight={600}>
          {t('j3.pets.photoTitle')}
        </Txt>
        <Txt size={12.5} lh={21.3} color="fg2">
          {t('j3.pets.photoSub')}
        </Txt>
      </View>
    </Animated.View>
  );
}

const middle = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, marginTop: 2 },
  box: { ...middle, width: BOX, height: BOX },
  circle: { ...middle, width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE / 2, overflow: 'hidden' },
  empty: { borderWidth: 1, borderStyle: 'dashed' },
  veil: { ...middle, ...StyleSheet.absoluteFill, backgroundColor: onPhoto.veil },
  arc: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  texts: { flex: 1, gap: 2 },
});
