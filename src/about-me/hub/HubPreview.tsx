import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { ownPhoto } from '@/core/profile/completeness';
import type { MyProfile } from '@/core/wire/profile';
import { bothItems } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { ValuePill } from '@/ui/atoms/ValuePill';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { Card } from '@/ui/Card';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { riseItem, useRm } from '@/ui/motion';
import { Photo } from '@/ui/Photo';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { CountryIcon } from '../CountryIcon';
import { answered } from '../fields';
import { HUB_ICON, SECTION_ICON } from '../icons';
import { previewChips } from './preview-chips';

interface HubPreviewProps {
  me: MyProfile;
  job: string | null;
  city: string | null;
}

/** The member's card in small, as others see it. */
export function HubPreview({ me, job, city }: HubPreviewProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const name = me.profile?.first_name ?? '';
  const age = me.profile?.age;
  return (
    <Card
      padding={12}
      accessibilityLabel={t('about.hub.previewLabel')}
      // TalkBack would read the label in place of what the card tells.
      importantForAccessibility="no"
      testID="about-preview"
    >
      <View style={styles.person}>
        <View>
          <View style={[styles.frame, { backgroundColor: c.fill }]}>
            <Photo uri={ownPhoto(me)} />
          </View>
          {me.profile?.verified && (
            <View style={[styles.badge, { backgroundColor: c.raised }]}>
              <VerifiedBadge size={16} />
            </View>
          )}
        </View>
        <View style={styles.facts}>
          <View style={styles.nameRow}>
            <Txt v="rowLabelStrong" numberOfLines={1} style={styles.name}>
              {age ? t('about.hub.nameAge', { name, age }) : name}
            </Txt>
            <Txt v="meta" color="fg3">
              {t('about.hub.howOthers')}
            </Txt>
          </View>
          {!!(job || city) && (
            <View style={styles.wrap}>
              {!!job && <Fact icon={SECTION_ICON.job} text={city ? `${job} ·` : job} />}
              {!!city && <Fact icon={SECTION_ICON.city} text={city} />}
            </View>
          )}
        </View>
      </View>
      <Chips me={me} />
      <SharedGround me={me} />
    </Card>
  );
}

function Fact({ icon, text }: { icon: GlyphComponent; text: string }) {
  return (
    <View style={styles.fact}>
      <Icon as={icon} size={14} color="fg2" />
      <Txt v="meta" color="fg2" numberOfLines={1} style={styles.shrink}>
        {text}
      </Txt>
    </View>
  );
}

function Chips({ me }: { me: MyProfile }) {
  const { c } = useTheme();
  const { lang } = useI18n();
  const rm = useRm();
  const chips = previewChips(lang, me.about);
  return (
    <View style={styles.wrap}>
      {chips.map(({ field, text, country }, index) => (
        <Animated.View key={field} entering={riseItem(rm, index)} style={styles.shrink}>
          <ValuePill
            kind="soft"
            label={text}
            icon={HUB_ICON[field]}
            lead={country && <CountryIcon code={country} size={19} />}
            style={styles.chip}
          />
        </Animated.View>
      ))}
      {!chips.length &&
        [56, 44, 64].map((width) => (
          <View key={width} style={[styles.blank, { width, borderColor: c.control }]} />
        ))}
    </View>
  );
}

function SharedGround({ me: { about, interest_subs } }: { me: MyProfile }) {
  const { t, lang } = useI18n();
  if (!answered(about).length) {
    return (
      <Txt v="hint" color="fg3">
        {t('about.hub.bothEmpty')}
      </Txt>
    );
  }
  const noSmoking = about?.smoking === 'no' && about.smokingVisible;
  const items = bothItems(lang, { goal: null, city: null, subs: interest_subs.slice(0, 1), noSmoking });
  return (
    <Txt v="hint" color="fg2">
      <Txt v="hint" weight={700}>
        {t('about.hub.bothLabel')}
      </Txt>{' '}
      {items.length > 0 && t('about.hub.bothTail', { items: items.join(' · ') })}
    </Txt>
  );
}

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  frame: { width: 64, height: 80, borderRadius: 14, overflow: 'hidden' },
  badge: { position: 'absolute', bottom: -4, end: -4, padding: 2, borderRadius: 10 },
  facts: { flex: 1, gap: 5 },
  // Large texts need a line each.
  nameRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  name: { flexGrow: 1, maxWidth: '100%' },
  shrink: { flexShrink: 1, maxWidth: '100%' },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 5 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  chip: { minHeight: 28, paddingHorizontal: 9 },
  blank: { height: 26, borderRadius: 13, borderWidth: 1, borderStyle: 'dashed', opacity: 0.6 },
});
