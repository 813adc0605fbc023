import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import type { Glance } from '@/core/wire/interest';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { ReactionGlyph } from '@/ui/glyphs/small-glyphs';
import { Photo } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { faceName } from '../play/face-lines';
import { glanceLine, responseChip, type ResponseGlyph } from './glance-texts';

const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

export const tileHeight = (width: number): number => Math.round((width * 5) / 4);

export function GlanceCard({ glance, width }: { glance: Glance; width: number }) {
  const { c } = useTheme();
  const { t, lang, isRTL } = useI18n();
  const { id } = glance;
  const name = faceName(lang, glance);
  const sub = glanceLine(lang, glance);
  const chip = responseChip(glance.response);

  return (
    <PressableScale
      accessibilityLabel={listed(lang, name, sub, t(chip.text))}
      onPress={() =>
        router.navigate({ pathname: '/person/[id]', params: { id, from: 'glances', readonly: '1' } })
      }
      testID={`j7-glance-${id}`}
      style={{ width }}
    >
      <View style={[styles.tile, { height: tileHeight(width), backgroundColor: c.well }]}>
        <Photo uri={glance.photoUrl} />
        <View style={[styles.arc, isRTL && styles.mirrored]}>
          <Svg width={40} height={40}>
            <Path {...line} d="M3 37 A34 34 0 0 1 37 3" stroke={onPhoto.mark} strokeWidth={2.4} />
          </Svg>
        </View>
      </View>
      <View style={styles.name}>
        <Txt size={14} lh={22} weight={700} numberOfLines={1} style={styles.shrinks}>
          {name}
        </Txt>
        {glance.verified && <VerifiedBadge size={13} label={null} />}
      </View>
      {!!sub && (
        <Txt v="meta" color="fg3" numberOfLines={1}>
          {sub}
        </Txt>
      )}
      <View style={[styles.chip, { borderColor: c.edge }]}>
        <ChipGlyph glyph={chip.glyph} />
        <Txt v="pill" style={styles.shrinks}>
          {t(chip.text)}
        </Txt>
      </View>
    </PressableScale>
  );
}

function ChipGlyph({ glyph }: { glyph: ResponseGlyph }) {
  const { c } = useTheme();
  if (glyph !== 'dot' && glyph !== 'arrow') return <ReactionGlyph kind={glyph} size={14} />;
  return (
    <Svg width={14} height={14} viewBox="0 0 24 24">
      {glyph === 'dot' ? (
        <Circle cx={12} cy={12} r={3} fill={c.fg2} />
      ) : (
        <Path {...line} d="M5 19 A14 14 0 0 1 19 5 M14 5 L19 5 L19 10" stroke={c.fg2} strokeWidth={2.2} />
      )}
    </Svg>
  );
}

const styles = StyleSheet.create({
  tile: { borderRadius: 18, overflow: 'hidden' },
  arc: { position: 'absolute', top: 6, start: 6 },
  mirrored: { transform: [{ scaleX: -1 }] },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 8 },
  shrinks: { flexShrink: 1 },
  chip: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    maxWidth: '100%',
    minHeight: 26,
    marginTop: 6,
    paddingHorizontal: 9,
    borderRadius: 13,
    borderWidth: 1,
  },
});
