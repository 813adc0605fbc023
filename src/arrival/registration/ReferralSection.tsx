import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { ArcLoader } from '@/ui/controls/loaders';
import { Dg, type DgName } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { fadeIn, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useSeen } from '@/ui/sight';
import { useTheme, type ColorRole } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { ErrorLine } from './kit/ErrorLine';
import { GlyphLine } from './kit/GlyphLine';
import { RegField } from './kit/RegField';
import type { ReferralEntry } from './use-referral-entry';

export function ReferralSection({ entry }: { entry: ReferralEntry }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const { open, toggle, code, change, check, checking } = entry;
  const seen = useSeen(open);
  return (
    <View ref={seen} style={[styles.section, { borderColor: c.divider }]}>
      <PressableScale
        accessibilityLabel={`${t('j1.reg.referral.ask')} ${t('j1.reg.referral.optional')}`}
        accessibilityState={{ expanded: open }}
        onPress={toggle}
        testID="referral-toggle"
        style={styles.toggle}
      >
        <Dg name="gift" size={20} />
        <Txt size={15} lh={24} weight={500} style={styles.ask}>
          {`${t('j1.reg.referral.ask')} `}
          <Txt size={13} lh={24} color="fg3">
            {t('j1.reg.referral.optional')}
          </Txt>
        </Txt>
        <View style={open && styles.turned}>
          <RowChevron />
        </View>
      </PressableScale>
      {open && (
        <Animated.View entering={fadeIn(rm)} style={styles.entry}>
          <RegField
            ltr
            code
            accessibilityLabel={t('j1.reg.referral.label')}
            value={code}
            onChangeText={change}
            error={check === 'invalid'}
            autoCapitalize="characters"
            autoCorrect={false}
            autoComplete="off"
            testID="referral-field"
            end={checking && <ArcLoader size={20} appearAfter={0} label={t('common.loading')} />}
          />
          {check === 'invalid' && (
            <ErrorLine testID="referral-invalid">{t('j1.reg.referral.invalid')}</ErrorLine>
          )}
          {check && check !== 'invalid' && <CheckLine key={check} check={check} />}
          <Txt size={12} lh={20} color="fg3">
            {t('j1.reg.referral.reward')}
          </Txt>
        </Animated.View>
      )}
    </View>
  );
}

const lines = {
  valid: { glyph: 'check', color: 'verifiedText', text: 'j1.reg.referral.valid' },
  unavailable: { glyph: 'clock', color: 'fg2', text: 'j1.reg.referral.unavailable' },
} satisfies Record<string, { glyph: DgName; color: ColorRole; text: TextKey }>;

function CheckLine({ check }: { check: keyof typeof lines }) {
  const { t } = useI18n();
  const line = useSeen();
  const { glyph, color, text } = lines[check];
  return (
    <GlyphLine ref={line} glyph={glyph} color={color} aria-live="polite" testID={`referral-${check}`}>
      {t(text)}
    </GlyphLine>
  );
}

const styles = StyleSheet.create({
  section: { borderTopWidth: 1, borderBottomWidth: 1, paddingVertical: 4 },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48 },
  ask: { flex: 1 },
  turned: { transform: [{ scaleX: -1 }] },
  entry: { gap: 8, paddingBottom: 10 },
});
