import { StyleSheet, Text, View } from 'react-native';

import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { useBubbleBox, useBubbleColors, useSide } from '@/ui/bubbles/bubble-look';
import { typeStyle } from '@/ui/text-style';
import { useTheme } from '@/ui/theme';

import { MessageText } from './MessageText';
import { StatusDot, type DeliveryStatus } from './StatusDot';

/** 70 %, as the ending of a colour: a part of a text has no opacity of its own. */
const QUIET = 'B3';

interface TextBubbleProps {
  body: string;
  /** For the screen reader. */
  label?: string;
  time: string;
  own: boolean;
  status?: DeliveryStatus | null;
  failed?: boolean;
  /** The reactions are open on it. */
  outlined?: boolean;
  /** Its holder sets side and width. */
  fill?: boolean;
  /** It waits for the network. */
  queued?: boolean;
}

export function TextBubble(props: TextBubbleProps) {
  const { body, label, time, own, status, failed, outlined, fill, queued } = props;
  const { c } = useTheme();
  const side = useSide();
  const { lineHeight: _ofTheText, ...timeType } = typeStyle({ v: 'meta', tabular: true }, useI18n().lang);
  const { fg } = useBubbleColors(own);
  const box = useBubbleBox(own, failed);
  return (
    <View
      accessibilityLabel={label}
      style={[
        styles.bubble,
        box,
        !fill && { alignSelf: own ? side.mine : side.theirs, maxWidth: '78%' },
        queued && styles.queued,
        outlined && [styles.outlined, { outlineColor: c.fg3 }],
      ]}
    >
      <MessageText text={body} color={fg}>
        {!queued && (
          <Text style={{ ...timeType, color: fg + QUIET }}>
            {`\u00a0 ${ltr(time)}`}
            {status && !failed && (
              <>
                {'\u00a0\u00a0'}
                <StatusDot status={status} color={fg} style={styles.dot} />
              </>
            )}
          </Text>
        )}
      </MessageText>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { paddingHorizontal: 14, paddingVertical: 7 },
  queued: { opacity: 0.6 },
  outlined: { outlineWidth: 2, outlineOffset: 2, outlineStyle: 'solid' },
  dot: { opacity: 0.7, transform: [{ translateY: -1 }] },
});
