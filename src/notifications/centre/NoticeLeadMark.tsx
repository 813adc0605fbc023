import { StyleSheet, View } from 'react-native';

import { Ring } from '@/identity/Ring';
import { GlanceAvatar } from '@/ui/atoms/GlanceAvatar';
import { DgKnock } from '@/ui/glyphs/glyphs';
import { SafetyMark } from '@/ui/glyphs/SafetyMark';
import { Icon } from '@/ui/Icon';
import { useTheme } from '@/ui/theme';

import { ROW_ICONS } from '../row-icons';
import type { NoticeLead } from '../row-view';

export const LEAD_SIZE = 52;

interface NoticeLeadMarkProps {
  lead: NoticeLead;
  photo?: string | null;
  /** A small square in place of the circle. */
  tile: boolean;
}

export function NoticeLeadMark({ lead, photo, tile }: NoticeLeadMarkProps) {
  const { c } = useTheme();
  if (lead === 'person') return <GlanceAvatar box={LEAD_SIZE} source={photo || null} />;
  return (
    <View style={[styles.well, tile ? styles.tile : styles.circle, { backgroundColor: c.well }]}>
      {lead === 'safety' ? (
        <SafetyMark width={24} tone="quiet" />
      ) : lead === 'verified' || lead === 'verification' ? (
        <Ring size={26} stroke={1.5}>
          <View style={[styles.dot, { backgroundColor: lead === 'verified' ? c.verified : c.error }]} />
        </Ring>
      ) : (
        <DgKnock color="well">
          <Icon as={ROW_ICONS[lead]} size={tile ? 20 : 24} />
        </DgKnock>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  well: { alignItems: 'center', justifyContent: 'center' },
  circle: { width: LEAD_SIZE, height: LEAD_SIZE, borderRadius: LEAD_SIZE / 2 },
  tile: { width: 40, height: 40, borderRadius: 12 },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
