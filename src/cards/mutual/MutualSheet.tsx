import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { refreshThread, threadQuery } from '@/core/chat/chat-api';
import { useMe } from '@/core/me';
import { useMemberQuery } from '@/core/member-query';
import { ownPhoto } from '@/core/profile/completeness';
import { useRealtimeEvent } from '@/core/realtime';
import { useI18n } from '@/i18n/use-i18n';
import { WeightSettle } from '@/ui/accents/WeightSettle';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { gradient } from '@/ui/gradient';
import { TextLink } from '@/ui/links';
import { fadeIn, useRm } from '@/ui/motion';
import { Photo } from '@/ui/Photo';
import { gradientStory, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { PendingMoment } from '../mutual-store';
import { useBothLine } from '../use-card-lines';
import { MutualHero, NeitherHero } from './heroes';

const TITLES = {
  title: { size: 23, lh: 34.5, weight: 600, delay: 396 },
  titleNeither: { size: 22, lh: 33, weight: 700, delay: 600 },
};

/** Whether nobody has written there: a first message can come while the moment waits, or is on show. */
function useSilence(threadId: string | null): boolean {
  const { data } = useMemberQuery({ ...threadQuery(threadId ?? ''), enabled: threadId !== null });
  useRealtimeEvent('message', (message) => {
    if (message.threadId === threadId) void refreshThread(threadId);
  });
  return threadId !== null && !(data && data.video.mine + data.video.theirs);
}

interface MutualSheetProps {
  moment: PendingMoment;
  onHello: () => void;
  onClose: () => void;
}

export function MutualSheet({
  moment: { via, opener, threadId, person, sharedGround },
  onHello,
  onClose,
}: MutualSheetProps) {
  const { c, scheme } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const both = useBothLine(sharedGround);
  const own = useMe().data;
  const me = own ? ownPhoto(own) : null;

  const neither = via === 'later' && opener === 'none';
  const silent = useSilence(neither ? threadId : null);
  const title = neither ? 'titleNeither' : 'title';
  const [top, bottom] = gradientStory[scheme];

  return (
    <View testID="mutual" style={[styles.screen, { backgroundColor: c.canvas }]}>
      {person.photoUrl && (
        <>
          <Photo uri={person.photoUrl} blurRadius={8} style={styles.backdrop} />
          <View style={[StyleSheet.absoluteFill, { backgroundColor: c.scrim }]} />
        </>
      )}
      <View
        accessibilityViewIsModal
        role="dialog"
        accessibilityLabel={t('j4.mutual.label')}
        style={[
          styles.sheet,
          { paddingBottom: Math.max(30, insets.bottom + 12), borderColor: c.edge, backgroundColor: top },
          gradient(`linear-gradient(${top}, ${bottom})`),
        ]}
      >
        <SheetTop />
        <View style={styles.hero}>
          {neither ? (
            <NeitherHero me={me} them={person.photoUrl} />
          ) : (
            <MutualHero me={me} them={person.photoUrl} subs={sharedGround?.subs ?? []} />
          )}
        </View>
        <WeightSettle {...TITLES[title]} align="center" accessibilityRole="header">
          {t(`j4.mutual.${title}`, { name: person.firstName })}
        </WeightSettle>
        {silent && (
          <Txt size={14} lh={26} color="fg2" align="center">
            {t('j4.mutual.neither')}
          </Txt>
        )}
        {!silent && both && (
          <Animated.View entering={fadeIn(rm, { delay: 630, duration: 270 })}>
            <Txt size={13.5} lh={24} color="fg2" align="center">
              {both}
            </Txt>
          </Animated.View>
        )}
        <View style={styles.actions}>
          <Button
            kind={neither ? 'coral' : 'ink'}
            size={52}
            label={t('j4.mutual.sayHello')}
            onPress={onHello}
            testID="say-hello"
          />
          <TextLink label={t('j4.mutual.keepBrowsing')} onPress={onClose} testID="keep-browsing" />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end', overflow: 'hidden' },
  // Its blurred edges lie outside the screen.
  backdrop: { transform: [{ scale: 1.08 }] },
  sheet: {
    gap: 12,
    paddingTop: 12,
    paddingHorizontal: 20,
    borderTopWidth: 1,
    borderTopStartRadius: 28,
    borderTopEndRadius: 28,
  },
  hero: { alignSelf: 'center' },
  actions: { gap: 4, marginTop: 6 },
});
