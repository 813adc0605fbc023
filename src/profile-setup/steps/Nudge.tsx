import type { ReactNode } from 'react';

import { Card } from '@/ui/Card';
import { Txt } from '@/ui/Txt';

import { Rising } from './Rising';

interface NudgeProps {
  title: string;
  body: string;
  children?: ReactNode;
  testID?: string;
}

/** A friendly suggestion. */
export function Nudge({ title, body, children, testID }: NudgeProps) {
  return (
    <Rising>
      <Card gap={2} testID={testID}>
        <Txt v="rowLabelStrong">{title}</Txt>
        <Txt size={13} lh={22} color="fg2">
          {body}
        </Txt>
        {children}
      </Card>
    </Rising>
  );
}
