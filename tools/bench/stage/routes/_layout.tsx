import { Slot } from 'expo-router';

import { loadFonts } from '@/platform/view/fonts';
import { Providers } from '@/shell/Providers';
import { OverlayHost } from '@/ui/overlay/OverlayHost';

loadFonts();

export default function Layout() {
  return (
    <Providers>
      <OverlayHost>
        <Slot />
      </OverlayHost>
    </Providers>
  );
}
