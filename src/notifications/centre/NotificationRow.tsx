import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { Flash } from '@/ui/accents/Flash';
import { Card } from '@/ui/Card';
import { D, E, riseItem, RM_FADE, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

import { ACTION_LABELS, type NoticeRowView } from '../row-view';
import { NoticeLeadMark } from './NoticeLeadMark';
import { ROW_RADIUS, SwipeAway } from './SwipeAway';

interface NotificationRowProps {
  index: number;
  view: NoticeRowView;
  time: string;
  photo?: string | null;
  read: boolean;
  dot: boolean;
  flash: boolean;
  onOpen: () => void;
  onDismiss: () => Promise<void>;
}

export function NotificationRow({
  index,
  view,
  time,
  photo,
  read,
  dot,
  flash,
  onOpen,
  onDismiss,
}: NotificationRowProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const { title, lead, action } = view;
  const told = view.variant === 'notice';
  // A bell's notice, such as an announcement, tells its text nowhere else.
  const body = told || lead === 'bell' ? view.body : undefined;

  const [hadDot, setHadDot] = useState(dot);
  if (dot && !hadDot) setHadDot(true);

  const raised = useTiming(read ? 0 : 1, { duration: rm ? RM_FADE : D.retract, easing: E.move });
  const dotSize = useTiming(dot ? 1 : 0, { duration: rm ? RM_FADE : D.instant, easing: E.leave });
  const surface = useAnimatedStyle(() => ({ opacity: raised.get() }));
  const grown = useAnimatedStyle(() => ({ transform: [{ scale: dotSize.get() }] }));

  const spokenTitle = read && dot ? t('j9.route.rowWithDot', { row: title }) : title;
  const text = body && (
    <Txt size={13} lh={21} color="fg2">
      {body}
    </Txt>
  );
  const when = (
    <Txt size={12} lh={20} color="fg2">
      {time}
    </Txt>
  );

  return (
    <Animated.View entering={riseItem(rm, index)}>
      <SwipeAway onDismiss={onDismiss} testID={`notif-dismiss-${index}`}>
        <PressableScale
          onPress={onOpen}
          accessibilityLabel={listed(lang, !read && t('j9.u.nUnread'), spokenTitle, body, time)}
          accessibilityHint={t('j9.u.nDismissHint')}
          accessibilityActions={[{ name: 'dismiss', label: t('j9.n.dismiss') }]}
          onAccessibilityAction={({ nativeEvent }) => {
            if (nativeEvent.actionName === 'dismiss') void onDismiss();
          }}
          testID={`notif-row-${index}`}
          style={[styles.row, told && styles.fromTop]}
        >
          <Animated.View style={[StyleSheet.absoluteFill, surface]}>
            <Card radius={ROW_RADIUS} style={styles.fill} />
          </Animated.View>
          <Flash run={flash} radius={ROW_RADIUS} />
          <NoticeLeadMark lead={lead} photo={photo} tile={told} />
          {told ? (
            <View style={[styles.fill, styles.texts]}>
              <Txt size={14} lh={22} weight={800}>
                {title}
              </Txt>
              {text}
              {when}
            </View>
          ) : (
            <View style={[styles.fill, styles.withAction]}>
              <Txt size={14.5} lh={23} weight={read ? 400 : 600}>
                {title}
              </Txt>
              {text}
              <View style={styles.under}>
                {/* It does what the row does, so the row takes its press. */}
                <View testID={`notif-action-${index}`} style={[styles.action, { borderColor: c.outline }]}>
                  <Txt v="button44">{t(ACTION_LABELS[action])}</Txt>
                </View>
                {when}
              </View>
            </View>
          )}
          {(!told || hadDot) && (
            <Animated.View
              aria-hidden
              testID={dot ? `notif-dot-${index}` : undefined}
              style={[styles.dot, told && styles.besideTitle, { backgroundColor: c.fg }, grown]}
            />
          )}
        </PressableScale>
      </SwipeAway>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12, paddingHorizontal: 14 },
  fromTop: { alignItems: 'flex-start' },
  fill: { flex: 1 },
  texts: { gap: 2 },
  withAction: { gap: 6 },
  under: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
  action: {
    minHeight: 44,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderRadius: 14,
    borderWidth: 1,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  besideTitle: { marginTop: 7 },
});
