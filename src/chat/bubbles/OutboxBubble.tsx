import { StyleSheet, View } from 'react-native';

import { outbox, type OutboxItem } from '@/core/chat/outbox';
import { useOnline } from '@/core/use-online';
import { clockTime } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { useSide } from '@/ui/bubbles/bubble-look';
import { ArcLoader } from '@/ui/controls/loaders';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';

import { heldForTone } from '../data/items';
import { TextBubble } from './TextBubble';

/** A text on its way, or one that didn't get there. */
export function OutboxBubble({ item }: { item: OutboxItem }) {
  const { t, lang } = useI18n();
  const side = useSide();
  const failed = item.state === 'failed';
  const queued = !useOnline() && !failed;
  const under = { alignSelf: side.mine, marginTop: 4 };
  const way = heldForTone(item)
    ? {
        label: `${t('j5.attach.failed')} · ${t('j5.attach.remove')}`,
        go: () => outbox.remove(item.id),
        testID: 'j5-tone-drop',
      }
    : {
        label: `${t('j5.thread.failed')} · ${t('j5.thread.retry')}`,
        go: () => outbox.requeue(item.id),
        testID: 'j5-retry',
      };

  return (
    <View testID={`j5-outbox-${item.id}`}>
      <TextBubble
        own
        body={item.body}
        time={clockTime(item.createdAt, lang)}
        status="sending"
        failed={failed}
        queued={queued}
      />
      {failed && (
        <PressableScale testID={way.testID} hitSlop={8} onPress={way.go} style={under}>
          <Txt v="caption" color="errorText">
            {way.label}
          </Txt>
        </PressableScale>
      )}
      {queued && (
        <View style={under}>
          <Queued />
        </View>
      )}
    </View>
  );
}

/** It goes as soon as there is a connection. */
export function Queued() {
  const { t } = useI18n();
  return (
    <View style={styles.queued}>
      <ArcLoader size={14} appearAfter={0} />
      <Txt v="caption" color="fg3">
        {t('j9.offline.queued')}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({ queued: { flexDirection: 'row', alignItems: 'center', gap: 6 } });
