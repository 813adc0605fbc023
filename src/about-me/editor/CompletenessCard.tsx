import { StyleSheet, View } from 'react-native';

import { firstMissing, profileSections } from '@/core/profile/completeness';
import { DONE_AT } from '@/core/wire/about';
import type { MyProfile } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { DotSpring } from '@/ui/DotSpring';
import { labelled } from '@/ui/labelled';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { answered, suggestions } from '../fields';

/** The profile's sections, with the facts as one more; `justDone` marks the dot that they have just earned. */
export function CompletenessCard({ me, justDone }: { me: MyProfile; justDone: boolean }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const aboutDone = answered(me.about).length >= DONE_AT;
  const sections = [...profileSections(me).map((section) => section.done), aboutDone];
  const done = sections.filter(Boolean).length;
  // What is called filled asks for no more.
  const next = (aboutDone ? undefined : suggestions(me.about, 1).at(0)) ?? firstMissing(me);
  return (
    <Card padding={14} gap={4} testID="about-completeness">
      <View style={styles.row}>
        <View
          {...labelled('image', t('about.editor.sections', { done, total: sections.length }))}
          style={styles.dots}
        >
          {sections.map((_, index) => {
            const newest = justDone && index === done - 1;
            return (
              <View
                key={index}
                style={[
                  styles.dot,
                  { borderColor: c.fg },
                  index < done && !newest && { backgroundColor: c.fg },
                ]}
              >
                {newest && <DotSpring size={6} color={c.verified} />}
              </View>
            );
          })}
        </View>
        <Txt v="preview" weight={700} align="end" style={styles.label}>
          {t(aboutDone ? 'about.editor.filled' : 'about.editor.cardLabel')}
        </Txt>
      </View>
      {next && (
        <Txt v="preview" color="fg2">
          {t(`about.editor.hint.${next}`)}
        </Txt>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  dots: { flexDirection: 'row', gap: 6 },
  dot: {
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { flex: 1 },
});
