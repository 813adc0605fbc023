import { StyleSheet, Text } from 'react-native';

import { searchSplit, type SearchRange } from '@/core/search-fold';
import { auto, dirMark, pinDirection, type Dir } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';

import { FONT_FAMILY, useTheme } from '../theme';
import { Txt, type TxtProps } from '../Txt';

interface MarkedProps extends Omit<TxtProps, 'children'> {
  text: string;
  /** What to mark; `ranges` go before it. */
  query?: string;
  ranges?: readonly SearchRange[];
  /** For a text from elsewhere, which runs in its own direction. */
  isolate?: boolean;
}

/** A text with its matches marked. */
export function Marked({ text, query = '', ranges, isolate = false, ...rest }: MarkedProps) {
  const { c } = useTheme();
  const { dir } = useI18n();
  const [lead, tail] = frameOf(text, dir, isolate);
  const mark = { backgroundColor: `${c.verified}33`, color: c.fg, textDecorationColor: c.verifiedText };
  return (
    <Txt accessibilityLabel={text} {...rest}>
      {lead}
      {searchSplit(text, ranges ? { ranges } : query).map((segment, i) =>
        segment.marked ? (
          <Text key={i} style={[styles.mark, mark]}>
            {segment.text}
          </Text>
        ) : (
          segment.text
        ),
      )}
      {tail}
    </Txt>
  );
}

/** The direction marks before and after the text. */
function frameOf(text: string, dir: Dir, isolate: boolean): [string, string] {
  if (!isolate) return [pinDirection(text, dir) === text ? '' : dirMark(dir), ''];
  const [open, close] = auto('');
  return [dirMark(dir) + open, close];
}

const styles = StyleSheet.create({ mark: { fontFamily: FONT_FAMILY, textDecorationLine: 'underline' } });
