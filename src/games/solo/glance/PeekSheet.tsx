import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { faceName } from '@/cards/play/face-lines';
import { useMemberQuery } from '@/core/member-query';
import type { GameFace } from '@/core/wire/play';
import { goalText } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { useSheetShotGuard } from '@/safety/screenshot-guard';
import { protects } from '@/safety/shot-rules';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { SheetTop } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { Sheet } from '@/ui/overlay/Sheet';
import { Photo } from '@/ui/Photo';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { FaceFacts } from './FaceFacts';
import { peekQuery } from './peek-query';

interface PeekSheetProps {
  /** Null closes it. */
  face: GameFace | null;
  /** The finger still holds it open. */
  held?: boolean;
  onClose: () => void;
}

/** A quick look at one of the faces, over the game. */
export function PeekSheet({ face, held = true, onClose }: PeekSheetProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  // Stays while the sheet slides away.
  const [shown, setShown] = useState(face);
  if (face && face !== shown) setShown(face);

  const { data: card } = useMemberQuery({ ...peekQuery(shown?.id ?? ''), enabled: !!face });
  const { notice, ready } = useSheetShotGuard(!!face && protects(card ?? face), face?.firstName);
  const goal = goalText(lang, 'j4.card.goal', card?.goal);

  function report() {
    if (!face) return;
    onClose();
    router.push({ pathname: '/report/[id]', params: { id: face.id } });
  }

  return (
    <Sheet
      open={!!face && ready}
      onClose={onClose}
      label={t('j8.glance.peek')}
      top={120}
      overlay={notice}
      testID="j8-glance-peek"
      contentStyle={styles.panel}
    >
      <SheetTop />
      {shown && (
        <>
          <View style={styles.row}>
            <Txt v="nameDetail" numberOfLines={1} accessibilityRole="header" style={styles.shrinks}>
              {faceName(lang, shown)}
            </Txt>
            <VerifiedBadge size={16} />
            <IconButton
              icon={DG.report}
              label={t('j8.glance.report')}
              onPress={report}
              hang="end"
              testID="j8-glance-report"
              style={styles.report}
            />
          </View>
          {goal && (
            <Txt size={14} lh={22}>
              {goal}
            </Txt>
          )}
          <FaceFacts face={shown} glyph={15} />
          <View style={[styles.photo, { backgroundColor: c.well }]}>
            <Photo uri={card?.photos[0]?.url ?? shown.photoUrl} />
          </View>
          <Txt v="meta" color="fg3" align="center">
            {t(held ? 'j8.glance.peekFoot' : 'j8.glance.peekFootDrag')}
          </Txt>
        </>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
  report: { marginStart: 'auto' },
  photo: { flex: 1, borderRadius: 20, overflow: 'hidden' },
});
