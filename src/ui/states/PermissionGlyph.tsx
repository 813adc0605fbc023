import type { Permission } from '@/platform/permissions';

import { DG } from '../glyphs/glyphs';
import { LocationGlyph } from '../glyphs/small-glyphs';
import { Icon } from '../Icon';

const icons = { camera: DG.camera, microphone: DG.mic, notifications: DG.bell };

export function PermissionGlyph({ kind }: { kind: Permission }) {
  return kind === 'location' ? <LocationGlyph size={28} /> : <Icon as={icons[kind]} size={28} />;
}
