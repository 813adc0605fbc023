import { ArrowCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowCounterClockwise';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { NewsView } from '@/ui/live';
import { D, fadeOut, rise, useRm } from '@/ui/motion';
import { floatingShadow, onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { RingedFace } from './RingedFace';

interface SecondGlanceNoticeProps {
  name: string;
  photoUrl: string | null;
  bottom: number;
  busy: boolean;
  onChange: () => void;
  onDismiss: () => void;
}

/** The member has passed on someone who had shown interest. */
export function SecondGlanceNotice({
  name,
  photoUrl,
  bottom,
  busy,
  onChange,
  onDismiss,
}: SecondGlanceNoticeProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <NewsView
      entering={rise(rm, { dy: 16, delay: D.exitShort })}
      exiting={fadeOut(rm, D.exitShort)}
      role="status"
      testID="sg-notice"
      style={[styles.notice, floatingShadow, { bottom, backgroundColor: c.inverse }]}
    >
      <View style={styles.row}>
        <RingedFace size="small" photoUrl={photoUrl} />
        <View style={styles.fill}>
          <Txt v="answer" color="onInverse">
            {t('j4.sg.noticeNamed', { name })}
          </Txt>
          <Txt size={12.5} lh={20} color={onPhoto.ring}>
            {t('j4.sg.sub')}
          </Txt>
        </View>
      </View>
      <View style={styles.row}>
        <Button
          kind="ink"
          size={44}
          width="flex"
          tone="inverse"
          icon={ArrowCounterClockwiseIcon}
          label={t('j4.sg.undo')}
          loading={busy}
          onPress={onChange}
          testID="sg-undo"
          style={{ backgroundColor: c.onInverse, opacity: busy ? 0.6 : 1 }}
        />
        <Button
          kind="outline"
          size={44}
          tone="onInverse"
          label={t('j4.sg.ok')}
          onPress={onDismiss}
          testID="sg-ok"
          style={styles.ok}
        />
      </View>
    </NewsView>
  );
}

const styles = StyleSheet.create({
  notice: { position: 'absolute', start: 14, end: 14, gap: 12, padding: 14, borderRadius: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fill: { flex: 1 },
  ok: { minWidth: 84, borderColor: onPhoto.dot },
});
