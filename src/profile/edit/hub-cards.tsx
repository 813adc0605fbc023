import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { SECTION_ICON } from '@/about-me/icons';
import type { ProfileSection } from '@/core/profile/completeness';
import type { BasicFacts } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { Quoted } from '@/ui/Quoted';
import { ROOMY_SUB, RowText } from '@/ui/rows/RowText';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

/** Asks for the next section that is still empty. */
export function MissingCard({ section, onPress }: { section: ProfileSection; onPress: () => void }) {
  const { t } = useI18n();
  return (
    <Card padding={14} gap={12} testID="edit-missing-card">
      <View style={styles.row}>
        <IconTile icon={SECTION_ICON[section]} size={44} />
        <RowText
          strong
          label={t(`j3.hub.card.${section}.title`)}
          sub={t(`j3.hub.card.${section}.body`)}
          subType={ROOMY_SUB}
        />
      </View>
      <Button
        size={48}
        width="full"
        label={t(section === 'voice' ? 'j3.hub.card.voice.action' : 'j3.hub.card.action')}
        onPress={onPress}
        testID="edit-missing-action"
      />
    </Card>
  );
}

function Captioned({ caption, children }: { caption: string | null; children: ReactNode }) {
  const { c } = useTheme();
  return (
    <View style={[styles.captioned, { backgroundColor: c.raised, borderColor: c.edge }]}>
      <Txt size={12.5} lh={20} color="fg3">
        {caption}
      </Txt>
      {children}
    </View>
  );
}

export const AnswerCard = ({ question, answer }: { question: string | null; answer: string }) => (
  <Captioned caption={question}>
    <Quoted>{answer}</Quoted>
  </Captioned>
);

export function NameCard({ profile }: { profile: BasicFacts | null }) {
  const { t } = useI18n();
  const name = profile?.first_name ?? '';
  const line = profile?.name_locked ? 'j3.edit.nameAgeLocked' : 'j3.edit.nameAgeValue';
  return (
    <Captioned caption={t('j3.edit.nameAge')}>
      <Txt testID="edit-name-age">{profile?.age ? t(line, { name, age: profile.age }) : name}</Txt>
      <Txt v="hint" color="fg3">
        {t('j3.edit.ageNote')}
      </Txt>
    </Captioned>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  captioned: { gap: 2, paddingHorizontal: 14, paddingVertical: 12, borderRadius: 16, borderWidth: 1 },
});
