import { View } from 'react-native';

import { AlertTxt } from '../live';
import type { TypeChoice } from '../text-style';
import { Txt } from '../Txt';

/** For a second line that may run over several. */
export const ROOMY_SUB: TypeChoice = { size: 12.5, lh: 22 };

interface RowTextProps {
  label: string;
  sub?: string;
  /** What went wrong here just now. */
  error?: string;
  strong?: boolean;
  subType?: TypeChoice;
}

/** Takes the room between the leading and the trailing part of a row. */
export function RowText({ label, sub, error, strong = false, subType = { v: 'meta' } }: RowTextProps) {
  return (
    <View style={{ flex: 1, gap: 2 }}>
      <Txt v={strong ? 'rowLabelStrong' : 'rowLabel'}>{label}</Txt>
      {sub && (
        <Txt {...subType} color="fg3">
          {sub}
        </Txt>
      )}
      {error && <AlertTxt {...subType}>{error}</AlertTxt>}
    </View>
  );
}
