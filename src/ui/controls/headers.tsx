import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { Lockup, Mark } from '../brand';
import { BackChevron } from '../glyphs/small-glyphs';
import { PressableScale } from '../PressableScale';
import { typeRules, type FontWeight } from '../theme';
import { Txt } from '../Txt';
import { useGoBack } from '../use-go-back';
import { useLargeText } from '../use-large-text';

import { Grabber } from './Grabber';

export function BackButton({ onPress, testID = 'back' }: { onPress?: () => void; testID?: string }) {
  const { t } = useI18n();
  const goBack = useGoBack();
  return (
    <PressableScale
      accessibilityLabel={t('common.back')}
      onPress={onPress ?? goBack}
      testID={testID}
      style={styles.back}
    >
      <BackChevron />
    </PressableScale>
  );
}

interface PushedHeaderProps {
  title?: string;
  titleSize?: 17 | 18;
  titleWeight?: FontWeight;
  mark?: boolean;
  markSize?: 20 | 24;
  coralDot?: boolean;
  /** In place of the title. */
  center?: ReactNode;
  end?: ReactNode;
  onBack?: () => void;
  noBack?: boolean;
  gap?: number;
  style?: StyleProp<ViewStyle>;
}

/** Top of a screen that was pushed onto the stack. */
export function PushedHeader({
  title,
  titleSize = 17,
  titleWeight = 700,
  mark = true,
  markSize = 24,
  coralDot = false,
  center,
  end,
  onBack,
  noBack = false,
  gap = 8,
  style,
}: PushedHeaderProps) {
  const large = useLargeText();
  return (
    <View style={[styles.row, { gap, minHeight: 44 }, style]}>
      {!noBack && <BackButton onPress={onBack} />}
      {mark && !large && (
        <Mark size={markSize} label={null} coralDot={coralDot} style={!noBack && { marginStart: 2 }} />
      )}
      {center ?? (
        <Txt
          v={titleSize === 18 ? 'headerTitleLg' : 'headerTitle'}
          weight={titleWeight}
          numberOfLines={1}
          maxFontSizeMultiplier={typeRules.tightScale}
          accessibilityRole="header"
          style={styles.fill}
        >
          {title ?? ''}
        </Txt>
      )}
      {end && <View style={styles.row}>{end}</View>}
    </View>
  );
}

interface TabRootHeaderProps {
  trailing?: ReactNode;
  coralDot?: boolean;
  lockupSize?: number;
}

export function TabRootHeader({ trailing, coralDot = false, lockupSize = 24 }: TabRootHeaderProps) {
  return (
    <View style={[styles.row, { gap: 8, minHeight: 36 }]}>
      <Lockup size={lockupSize} coralDot={coralDot} />
      {trailing && <View style={[styles.row, styles.trailing]}>{trailing}</View>}
    </View>
  );
}

interface SheetTopProps {
  title?: string;
  mark?: boolean;
  /** Usually a close button. */
  close?: ReactNode;
  /** Native id of the title, for whoever is labelled by it. */
  titleId?: string;
  /** Height of the row with the grab handle. */
  row?: number;
}

export function SheetTop({ title, mark = true, close, titleId, row = 24 }: SheetTopProps) {
  const heading = title && (
    <Txt
      v={close ? 'headerTitle' : 'sheetTitle'}
      accessibilityRole="header"
      nativeID={titleId}
      style={close ? styles.fill : undefined}
    >
      {title}
    </Txt>
  );
  return (
    <View style={{ gap: 10 }}>
      <View style={[styles.handleRow, { height: row }]}>
        <Grabber />
        {mark && (
          <Mark
            size={20}
            label={null}
            coralDot={false}
            style={[styles.sheetMark, { top: row === 24 ? 2 : 0 }]}
          />
        )}
      </View>
      {heading && close ? (
        <View style={[styles.row, { gap: 8 }]}>
          {heading}
          {close}
        </View>
      ) : (
        heading
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  back: { width: 44, height: 44, marginStart: -10, alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1 },
  trailing: { gap: 8, marginStart: 'auto' },
  handleRow: { alignItems: 'center', justifyContent: 'center' },
  sheetMark: { position: 'absolute', start: 0 },
});
