import type { ReactNode } from 'react';
import Animated from 'react-native-reanimated';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';

import { RowChevron } from '../glyphs/small-glyphs';
import { tileLook } from '../looks';
import { riseItem, useRm } from '../motion';
import type { TypeChoice } from '../text-style';
import { useTheme } from '../theme';

import { Pressed } from './Pressed';
import { ROOMY_SUB, RowText } from './RowText';

interface CardRowProps {
  lead: ReactNode;
  title: string;
  sub?: string;
  subType?: TypeChoice;
  strong?: boolean;
  /** In place of the chevron. */
  trailing?: ReactNode;
  chevron?: boolean;
  /** Stands out by its border. */
  advice?: boolean;
  onPress?: () => void;
  /** Its turn in a list that rises into view. */
  index?: number;
  minHeight?: number;
  /** For the screen reader, in place of title and sub. */
  label?: string;
  testID?: string;
}

/** A row that is a card by itself. */
export function CardRow({
  lead,
  title,
  sub,
  subType = ROOMY_SUB,
  strong = true,
  trailing,
  chevron = true,
  advice = false,
  onPress,
  index,
  minHeight = 78,
  label,
  testID,
}: CardRowProps) {
  const { lang } = useI18n();
  const theme = useTheme();
  const rm = useRm();
  return (
    <Animated.View entering={index === undefined ? undefined : riseItem(rm, index)}>
      <Pressed
        minHeight={minHeight}
        pad={[14, 10]}
        last
        onPress={onPress}
        label={label ?? listed(lang, title, sub)}
        testID={testID}
        style={[{ borderRadius: 16 }, tileLook(theme), advice && { borderColor: theme.c.advice }]}
      >
        {lead}
        <RowText label={title} sub={sub} strong={strong} subType={subType} />
        {trailing ?? (chevron && onPress && <RowChevron />)}
      </Pressed>
    </Animated.View>
  );
}
