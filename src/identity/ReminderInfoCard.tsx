import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { Txt } from '@/ui/Txt';

export function ReminderInfoCard() {
  const { t } = useI18n();
  return (
    <Card testID="j2b-remind-card" gap={4} radius={20} style={{ marginTop: 6 }}>
      <Txt size={13} lh={22} weight={700}>
        {t('j2b.remind.title')}
      </Txt>
      <Txt size={13} lh={22} color="fg2">
        {t('j2b.remind.body')}
      </Txt>
    </Card>
  );
}
