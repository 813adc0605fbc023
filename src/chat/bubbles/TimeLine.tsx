import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Txt } from '@/ui/Txt';

import { StatusDot, type DeliveryStatus } from './StatusDot';

interface TimeLineProps {
  time: string;
  status?: DeliveryStatus | null;
  color: string;
  style?: StyleProp<ViewStyle>;
}

/** When a voice note or a photo was sent, and how far it has come. */
export function TimeLine({ time, status, color, style }: TimeLineProps) {
  return (
    <View style={[styles.line, style]}>
      <Txt v="meta" tabular color={color}>
        {time}
      </Txt>
      {status && <StatusDot status={status} color={color} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 6, opacity: 0.7 },
});
