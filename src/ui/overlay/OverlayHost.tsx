import type { ReactNode } from 'react';

import { BannerHost } from './banner';
import { PortalHost } from './portal';
import { ToastHost } from './toast';

/** Once, around every screen and gate: portals, banners and toasts lie above them in this order. */
export function OverlayHost({ children }: { children: ReactNode }) {
  return (
    <ToastHost>
      <PortalHost>
        <BannerHost>{children}</BannerHost>
      </PortalHost>
    </ToastHost>
  );
}
