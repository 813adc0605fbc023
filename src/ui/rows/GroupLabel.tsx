import type { ReactNode } from 'react';

import { Txt } from '../Txt';

export function GroupLabel({ children }: { children: ReactNode }) {
  return (
    <Txt v="groupLabel" color="fg3" accessibilityRole="header" style={{ paddingHorizontal: 4 }}>
      {children}
    </Txt>
  );
}
