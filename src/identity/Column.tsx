import type { ComponentProps } from 'react';

import { Screen } from '@/ui/Screen';

/** The page of the status screens and the safety tips. */
export function Column(props: ComponentProps<typeof Screen>) {
  return <Screen gutter={22} gap={14} {...props} />;
}
