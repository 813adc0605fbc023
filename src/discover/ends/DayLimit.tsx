import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { EmptyState } from '@/ui/states/EmptyState';
import { Txt } from '@/ui/Txt';
import { useNow } from '@/ui/use-now';

import { CafeScene } from './CafeScene';
import { resetWhen } from './reset-time';

interface DayLimitProps {
  resetsAt: string | null;
  testID: string;
}

function useResetLine(resetsAt: string | null, form: 'again' | 'resets'): string {
  const { t, lang } = useI18n();
  const reset = resetWhen(resetsAt, useNow(), lang);
  if (!reset) return t(`j4.limit.${form}Soon`);
  const when = t(`j4.limit.when.${reset.day}`, { clock: reset.clock });
  return t(`j4.limit.${form}`, { when });
}

/** Nobody more today. */
export function DayLimitState({ resetsAt, testID }: DayLimitProps) {
  const { t } = useI18n();
  const line = useResetLine(resetsAt, 'again');
  return (
    <EmptyState title={t('j4.limit.title')} message={line} illustration={<CafeScene />} testID={testID} />
  );
}

/** The same in one line. */
export function DayLimitNote({
  resetsAt,
  align = 'center',
  testID,
}: DayLimitProps & { align?: 'center' | 'start' }) {
  const line = useResetLine(resetsAt, 'resets');
  return (
    <View testID={testID}>
      <Txt size={13.5} lh={22} color="fg2" align={align} testID={`${testID}-resets`}>
        {line}
      </Txt>
    </View>
  );
}
