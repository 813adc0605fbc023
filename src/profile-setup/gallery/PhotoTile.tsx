import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { ArcLoader } from '@/ui/controls/loaders';
import { IconButton } from '@/ui/controls/IconButton';
import { ArcDraw, arcLength } from '@/ui/glyphs/ArcDraw';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { D, fadeIn, useRm } from '@/ui/motion';
import { Picture } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { isLocal, type GalleryItem } from './gallery-items';
import { UploadRing } from './UploadRing';

interface AddTileProps {
  /** The first photo of all is the one compared with the selfie. */
  selfieSlot: boolean;
  onAdd: () => void;
  testID: string;
}

export function AddTile({ selfieSlot, onAdd, testID }: AddTileProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <PressableScale
      accessibilityLabel={t('j3.photos.add')}
      onPress={onAdd}
      testID={testID}
      style={[
        styles.add,
        selfieSlot ? { borderColor: c.control } : { borderColor: c.edge, borderStyle: 'dashed' },
      ]}
    >
      <Icon as={DG.gallery} size={22} color={selfieSlot ? 'fg' : 'fg3'} />
    </PressableScale>
  );
}

interface PhotoTileProps {
  item: GalleryItem;
  /** Its place, counted from 1. */
  n: number;
  /** Was compared with the member's selfie. */
  checked: boolean;
  onMenu?: () => void;
  onRetry?: () => void;
  onCancel?: () => void;
  /** Being moved. */
  lifted: boolean;
  /** Its menu is open. */
  target: boolean;
  testID: string;
}

export function PhotoTile({ item, n, checked, lifted, target, testID, ...actions }: PhotoTileProps) {
  const { c, raised2 } = useTheme();
  const { status } = item;
  return (
    <View testID={testID} style={[styles.tile, lifted && styles.lifted, lifted && raised2]}>
      <View style={[styles.frame, { backgroundColor: c.well }]}>
        <TilePicture item={item} n={n} />
        {isLocal(item.id) ? (
          <Pending item={item} testID={testID} {...actions} />
        ) : (
          <Settled
            checked={checked}
            rejected={status === 'rejected'}
            testID={testID}
            onMenu={actions.onMenu}
          />
        )}
      </View>
      {(lifted || target) && <View style={[styles.ring, { borderColor: c.fg }]} />}
    </View>
  );
}

const FOCUS = { left: '50%', top: '22%' } as const;

/** The member's file stays beneath the service's copy, which then fades in without a gap. */
function TilePicture({ item: { id, url, local, status }, n }: { item: GalleryItem; n: number }) {
  const { t } = useI18n();
  const rm = useRm();
  const pending = isLocal(id);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={t('j3.photos.photoN', { n })}
      style={[pending ? styles.blurred : StyleSheet.absoluteFill, status === 'rejected' && styles.rejected]}
    >
      {[local, url].map(
        (source, layer) =>
          source && (
            <Picture
              key={layer}
              source={source}
              contentFit="cover"
              contentPosition={FOCUS}
              transition={rm ? 0 : D.base}
              blurRadius={pending ? 12 : 0}
              // Else a browser's mouse would take the picture along, and not the tile.
              draggable={false}
              style={StyleSheet.absoluteFill}
            />
          ),
      )}
    </View>
  );
}

type PendingProps = Pick<PhotoTileProps, 'item' | 'onRetry' | 'onCancel' | 'testID'>;

function Pending({ item: { status, progress }, onRetry, onCancel, testID }: PendingProps) {
  const { t } = useI18n();
  if (status === 'failed') {
    return (
      <View style={styles.centre}>
        <IconButton
          icon={ArrowClockwiseIcon}
          label={t('j3.photos.retry')}
          variant="onPhoto"
          glyph={24}
          onPress={() => onRetry?.()}
          testID={`${testID}-retry`}
        />
      </View>
    );
  }
  return (
    <>
      <View style={styles.centre}>
        {progress === undefined ? (
          <ArcLoader size={34} color={onPhoto.mark} />
        ) : (
          <UploadRing fraction={progress} />
        )}
      </View>
      {onCancel && (
        <IconButton
          icon={DG.close}
          label={t('j3.photos.cancelUpload')}
          variant="onPhoto"
          size={30}
          glyph={18}
          onPress={onCancel}
          testID={`${testID}-cancel`}
          style={styles.corner}
        />
      )}
    </>
  );
}

interface SettledProps {
  checked: boolean;
  rejected: boolean;
  onMenu?: () => void;
  testID: string;
}

function Settled({ checked, rejected, onMenu, testID }: SettledProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <>
      {rejected ? <View style={[styles.refusal, { borderColor: c.error }]} /> : <CornerMark />}
      {onMenu && (
        <IconButton
          icon={DG.more}
          label={t('j3.photos.options')}
          variant="onPhoto"
          size={30}
          glyph={20}
          onPress={onMenu}
          testID={`${testID}-menu`}
          style={styles.corner}
        />
      )}
      {checked && !rejected && (
        <View pointerEvents="none" style={styles.seen}>
          <SelfieMark />
        </View>
      )}
    </>
  );
}

function CornerMark() {
  const { isRTL } = useI18n();
  return (
    <View aria-hidden pointerEvents="none" style={[styles.mark, isRTL && styles.mirrored]}>
      <Svg width={40} height={40}>
        <ArcDraw
          d="M6 30 A24 24 0 0 1 30 6"
          length={arcLength(24, 90)}
          stroke={onPhoto.mark}
          strokeWidth={2.2}
        />
      </Svg>
    </View>
  );
}

function SelfieMark() {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <Animated.View entering={fadeIn(rm)} aria-hidden pointerEvents="none" style={styles.chip}>
      <Svg width={12} height={12} viewBox="0 0 10 10">
        <Circle cx={5} cy={5} r={4.2} stroke={onPhoto.ring} strokeWidth={1.2} fill="none" />
        <Circle cx={5} cy={5} r={2} fill={c.verified} />
      </Svg>
    </Animated.View>
  );
}

/** What the mark on the first photo means. It stands below the photos: on one it would cover the face. */
export function SelfieNote() {
  const { t } = useI18n();
  return (
    <View style={styles.note}>
      <SelfieMark />
      <Txt v="caption" color="fg2" style={styles.noteText}>
        {t('j3.photos.selfieChip')}
      </Txt>
    </View>
  );
}

const RADIUS = 18;

const styles = StyleSheet.create({
  add: {
    flex: 1,
    borderRadius: RADIUS,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  tile: { flex: 1, borderRadius: RADIUS },
  lifted: { transform: [{ scale: 1.02 }] },
  frame: { flex: 1, borderRadius: RADIUS, overflow: 'hidden' },
  // A blur thins out towards the edges, so they lie outside the tile.
  blurred: { position: 'absolute', top: -8, bottom: -8, start: -8, end: -8, opacity: 0.7 },
  rejected: { opacity: 0.55 },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  corner: { position: 'absolute', top: 7, end: 7 },
  refusal: { ...StyleSheet.absoluteFill, borderWidth: 1.5, borderRadius: RADIUS },
  mark: { position: 'absolute', top: 6, start: 6 },
  mirrored: { transform: [{ scaleX: -1 }] },
  chip: { padding: 5, borderRadius: 11, backgroundColor: onPhoto.chip },
  seen: { position: 'absolute', bottom: 6, start: 6 },
  note: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  noteText: { flexShrink: 1 },
  ring: {
    position: 'absolute',
    top: -6,
    bottom: -6,
    start: -6,
    end: -6,
    borderWidth: 2,
    borderRadius: 22,
    pointerEvents: 'none',
  },
});
