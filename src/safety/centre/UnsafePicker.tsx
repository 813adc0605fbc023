import { router, type Href } from 'expo-router';
import { StyleSheet } from 'react-native';

import { threadsQuery } from '@/core/chat/chat-api';
import { useMemberQuery } from '@/core/member-query';
import { useI18n } from '@/i18n/use-i18n';
import { GlanceAvatar } from '@/ui/atoms/GlanceAvatar';
import { SheetTop } from '@/ui/controls/headers';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { CardRow } from '@/ui/rows/CardRow';
import { Txt } from '@/ui/Txt';

import { Intro, MarkTile } from '../kit';
import { unsafeHref } from '../report-links';
import { useSheetShotGuard } from '../screenshot-guard';
import { shotGuardOf } from '../shot-rules';

const SHOWN = 8;

/** Asks whom a priority report is about. */
export function UnsafePicker({ open, onClose }: { open: boolean; onClose: () => void }) {
  const { t } = useI18n();
  const threads = useMemberQuery({ ...threadsQuery, enabled: open }).data?.slice(0, SHOWN);
  // The sheet's window can't take the block over later, so an unknown list counts as protected.
  const guard = useSheetShotGuard(open && (!threads || shotGuardOf(threads.map(({ peer }) => peer)).protect));

  const go = (href: Href) => {
    onClose();
    router.push(href);
  };

  return (
    <Sheet
      open={open && guard.ready}
      onClose={onClose}
      label={t('j6.u.pickerTitle')}
      overlay={guard.notice}
      testID="unsafe-picker"
    >
      <SheetTop title={t('j6.u.pickerTitle')} />
      <Intro>{t('j6.u.pickerSub')}</Intro>
      <SheetScrollView style={styles.list} contentContainerStyle={styles.rows}>
        {threads?.map(({ id, peer }, index) => (
          <CardRow
            key={id}
            index={index}
            lead={<GlanceAvatar box={40} source={peer.photoUrl} animate={false} />}
            title={peer.firstName}
            onPress={() => go(unsafeHref(peer.id, { entry: 'tab', name: peer.firstName }))}
            testID={`unsafe-person-${peer.id}`}
          />
        ))}
        {threads?.length === 0 && <Txt color="fg3">{t('j6.u.pickerEmpty')}</Txt>}
        <CardRow
          lead={<MarkTile tone="advice" />}
          title={t('j6.u.pickerSomeone')}
          sub={t('j6.u.pickerSomeoneSub')}
          onPress={() => go({ pathname: '/safety/urgent', params: { someone: '1' } })}
          testID="unsafe-someone"
        />
      </SheetScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  // Wider than its cards, or it would cut their shadows off.
  list: { maxHeight: 420, marginHorizontal: -20, marginBottom: -20 },
  rows: { gap: 10, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 24 },
});
