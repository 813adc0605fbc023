import { StyleSheet, View } from 'react-native';

import type { OutboxItem } from '@/core/chat/outbox';
import { useOnline } from '@/core/use-online';
import { useI18n } from '@/i18n/use-i18n';
import { ArcLoader } from '@/ui/controls/loaders';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';

import { retryText } from '../data/use-unsent';
import { clockTime } from '@/i18n/time-labels';
import { useSide } from '@/ui/bubbles/bubble-look';
import { TextBubble } from './TextBubble';

/** A text on its way, or one that didn't get there. */
export function OutboxBubble({ item }: { item: OutboxItem }) {
  const { t, lang } = useI18n();
  const side = useSide();
  const failed = item.state === 'failed';
  const queued = !useOnline() && !failed;
  const under = [styles.under, { alignSelf: side.mine }];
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
        <PressableScale testID="j5-retry" hitSlop={8} onPress={() => retryText(item.id)} style={under}>
          <Txt v="caption" color="errorText">{`${t('j5.thread.failed')} · ${t('j5.thread.retry')}`}</Txt>
        </PressableScale>
      )}
      {queued && (
        <View style={under}>
          <ArcLoader size={14} appearAfter={0} />
          <Txt v="caption" color="fg3">
            {t('j9.offline.queued')}
          </Txt>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  under: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 4 },
});
