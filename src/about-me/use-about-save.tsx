import Svg, { Circle } from 'react-native-svg';

import { track } from '@/core/telemetry/analytics';
import type { AboutPatch } from '@/core/wire/about';
import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { useToast } from '@/ui/overlay/use-toast';
import { useTheme } from '@/ui/theme';

import type { Field } from './fields';
import { saveFacts } from './save-facts';

/** How every screen saves a fact. It tells the member of a failure or a milestone, and resolves with whether it was saved. */
export function useAboutSave() {
  const { t } = useI18n();
  const toast = useToast();

  return async (field: Field, patch: AboutPatch) => {
    const saved = await saveFacts(patch).catch(() => {
      toast.show({ kind: 'error', text: t('about.field.saveFailed') });
      return null;
    });
    if (!saved) return false;
    // Showing or hiding a fact is no answer.
    if (Object.keys(patch).some((key) => !key.endsWith('Visible'))) track('about_field_saved', { field });
    if (saved.reached) {
      feedback('earn');
      toast.show({ kind: 'success', text: t(`about.toast.${saved.reached}`), glyph: <RingDot /> });
    }
    return true;
  };
}

function RingDot() {
  const { c } = useTheme();
  return (
    <Svg width={16} height={16}>
      <Circle cx={8} cy={8} r={7.25} fill="none" stroke={c.onInverse} strokeWidth={1.5} />
      <Circle cx={8} cy={8} r={4} fill={c.verified} />
    </Svg>
  );
}
