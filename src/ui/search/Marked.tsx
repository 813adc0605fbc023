import { StyleSheet, Text } from 'react-native';

import { searchSplit, type SearchRange } from '@/core/search-fold';
import { dirMark, firstStrong, pinDirection } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';

import { FONT_FAMILY, useTheme } from '../theme';
import { Txt, type TxtProps } from '../Txt';

interface MarkedProps extends Omit<TxtProps, 'children'> {
  text: string;
  /** What to mark; `ranges` go before it. */
  query?: string;
  ranges?: readonly SearchRange[];
  /** For a person's own words, which keep their direction. */
  quoted?: boolean;
}

/** A text with its matches marked. */
export function Marked({ text, query = '', ranges, quoted = false, ...rest }: MarkedProps) {
  const { c } = useTheme();
  const { dir } = useI18n();
  const writing = (quoted && firstStrong(text)) || dir;
  const mark = { backgroundColor: `${c.verified}33`, color: c.fg, textDecorationColor: c.verifiedText };
  return (
    <Txt accessibilityLabel={text} writing={writing} {...rest}>
      {pinDirection(text, writing) !== text && dirMark(writing)}
      {searchSplit(text, ranges ? { ranges } : query).map((segment, i) =>
        segment.marked ? (
          <Text key={i} style={[styles.mark, mark]}>
            {segment.text}
          </Text>
        ) : (
          segment.text
        ),
      )}
    </Txt>
  );
}

const styles = StyleSheet.create({ mark: { fontFamily: FONT_FAMILY, textDecorationLine: 'underline' } });
