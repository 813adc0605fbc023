import type { ComponentProps } from 'react';

import { Screen } from '@/ui/Screen';
import { BarRest } from '@/ui/touch-rest';

/** The page of the status screens and the safety tips. */
export function Column({ footer, ...page }: ComponentProps<typeof Screen>) {
  const buttons = footer && (
    <>
      {footer}
      <BarRest />
    </>
  );
  return <Screen gutter={22} gap={14} footer={buttons} {...page} />;
}
