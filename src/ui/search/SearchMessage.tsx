import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Mark } from '../brand';
import { Icon, type GlyphComponent } from '../Icon';
import { NewsView } from '../live';
import { fadeIn, useRm } from '../motion';
import { PressableScale } from '../PressableScale';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

interface SearchMessageProps {
  title: string;
  body?: string;
  action?: { label: string; onPress: () => void; testID?: string; icon?: GlyphComponent };
  /** Under the action. */
  children?: ReactNode;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** Stands where the results would be. */
export function SearchMessage({ title, body, action, children, testID, style }: SearchMessageProps) {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <NewsView entering={fadeIn(rm)} testID={testID} style={[styles.column, style]}>
      <Mark size={64} label={null} />
      <View style={styles.texts}>
        <Txt v="dialogTitle" align="center" accessibilityRole="header">
          {title}
        </Txt>
        {body && (
          <Txt size={14} color="fg2" align="center">
            {body}
          </Txt>
        )}
      </View>
      {action && (
        <PressableScale
          accessibilityLabel={action.label}
          onPress={action.onPress}
          testID={action.testID}
          style={[styles.action, { borderColor: c.edge }]}
        >
          {action.icon && <Icon as={action.icon} size={18} />}
          <Txt v="rowLabelStrong" align="center" style={styles.label}>
            {action.label}
          </Txt>
        </PressableScale>
      )}
      {children && <View style={styles.more}>{children}</View>}
    </NewsView>
  );
}

const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 40,
  },
  texts: { alignSelf: 'stretch', marginTop: 12, gap: 8 },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'stretch',
    gap: 8,
    minHeight: 52,
    marginTop: 20,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 16,
  },
  label: { flexShrink: 1 },
  more: { alignItems: 'center', marginTop: 20 },
});
