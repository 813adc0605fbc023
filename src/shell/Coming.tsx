import { usePathname } from 'expo-router';

import { PushedHeader } from '@/ui/controls/headers';
import { Screen } from '@/ui/Screen';

import { routeSpec } from './route-table';

/** Stands in for the screens whose feature is still to come. */
export function Coming() {
  const spec = routeSpec(usePathname());
  return (
    <Screen>
      <PushedHeader title={spec?.title ?? ''} />
    </Screen>
  );
}
