import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { firstMissing, profileSections, type ProfileSection } from '@/core/profile/completeness';
import type { MyProfile } from '@/core/wire/profile';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { CompletenessDots } from '@/ui/choice/CompletenessDots';
import { PressableScale } from '@/ui/PressableScale';
import { Switch } from '@/ui/rows/Switch';
import { Txt } from '@/ui/Txt';

import { sectionHref } from '../links';
import { EditButton } from './EditButton';
import { OwnCard } from './OwnCard';

/** The top of the tab for a verified member: name, card and how complete the profile is. */
export function VerifiedHead({ me }: { me: MyProfile }) {
  return (
    <>
      <NameRow name={me.profile?.first_name ?? ''} />
      <PreviewBlock me={me} />
      <Completeness me={me} />
    </>
  );
}

function NameRow({ name }: { name: string }) {
  return (
    <View style={styles.row}>
      <Txt v="rootTitle" numberOfLines={1} accessibilityRole="header" style={styles.shrinks}>
        {name}
      </Txt>
      <VerifiedBadge size={18} />
      <View style={styles.atEnd}>
        <EditButton />
      </View>
    </View>
  );
}

/** The own card, and the switch that shows it as others see it. */
function PreviewBlock({ me }: { me: MyProfile }) {
  const { t } = useI18n();
  const [preview, setPreview] = useState(false);
  return (
    <>
      <OwnCard me={me} preview={preview} />
      <View style={styles.row}>
        <Txt v="hint" color="fg2" style={styles.fill}>
          {t('j7.profile.preview')}
        </Txt>
        <Switch
          value={preview}
          onValueChange={setPreview}
          label={t('j7.profile.preview')}
          testID="j7-preview-switch"
        />
      </View>
    </>
  );
}

const nextKey = (section: ProfileSection): TextKey =>
  section === 'voice' ? 'j7.profile.next.voice' : `j7.u.profile.next.${section}`;

function Completeness({ me }: { me: MyProfile }) {
  const { t } = useI18n();
  const sections = profileSections(me);
  const count = { done: sections.filter(({ done }) => done).length, total: sections.length };
  const missing = firstMissing(me);
  return (
    <View style={styles.completeness}>
      <CompletenessDots {...count} label={t('j7.profile.dots', count)} />
      {missing ? (
        <PressableScale
          accessibilityRole="link"
          hitSlop={12}
          onPress={() => router.push(sectionHref(missing))}
          testID="j7-next"
        >
          <Txt v="preview" style={styles.link}>
            {t(nextKey(missing))}
          </Txt>
        </PressableScale>
      ) : (
        <Txt v="preview" color="fg2" testID="j7-next">
          {t('j7.u.profile.complete')}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  shrinks: { flexShrink: 1 },
  fill: { flex: 1 },
  atEnd: { marginStart: 'auto' },
  completeness: { alignItems: 'flex-start', gap: 8, paddingBottom: 4 },
  link: { textDecorationLine: 'underline' },
});
