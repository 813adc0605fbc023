import { View } from 'react-native';

import type { TypeChoice } from '../text-style';
import { Txt } from '../Txt';

interface RowTextProps {
  label: string;
  sub?: string;
  strong?: boolean;
  subType?: TypeChoice;
}

/** Takes the room between the leading and the trailing part of a row. */
export function RowText({ label, sub, strong = false, subType = { v: 'meta' } }: RowTextProps) {
  return (
    <View style={{ flex: 1, gap: 2 }}>
      <Txt v={strong ? 'rowLabelStrong' : 'rowLabel'}>{label}</Txt>
      {sub && (
        <Txt {...subType} color="fg3">
          {sub}
        </Txt>
      )}
    </View>
  );
}

export const spoken = (label: string, more?: string) => (more ? `${label}, ${more}` : label);
