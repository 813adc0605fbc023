import { FocusTarget, type FocusId } from '@/ui/FocusTarget';
import type { GlyphComponent } from '@/ui/Icon';

import { RoomySwitchRow } from './kit';
import { usePrivacy } from './safety-api';
import { usePrivacyToggle } from './switch-writers';

/** Where a switch stands while the service hasn't said. */
const UNTOLD = {
  showInDiscover: true,
  readReceipts: false,
  screenshotProtect: true,
  usageAnalytics: true,
  incognito: false,
};

interface PrivacySwitchProps {
  name: keyof typeof UNTOLD;
  /** What the settings search calls it. */
  focusId: FocusId;
  icon: GlyphComponent;
  label: string;
  sub: string;
  disabled?: boolean;
}

export function PrivacySwitch({ name, focusId, disabled, ...row }: PrivacySwitchProps) {
  const privacy = usePrivacy().data;
  const toggle = usePrivacyToggle();
  return (
    <FocusTarget id={focusId} bleed={12} radius={12}>
      <RoomySwitchRow
        {...row}
        value={privacy?.[name] ?? UNTOLD[name]}
        disabled={!privacy || disabled}
        onValueChange={(value) => toggle({ name, value })}
        testID={`privacy-${focusId}`}
      />
    </FocusTarget>
  );
}
