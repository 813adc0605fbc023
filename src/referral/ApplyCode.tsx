import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { ltr } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { ArcLoader } from '@/ui/controls/loaders';
import { TextField } from '@/ui/fields/TextField';
import { Dg, type DgName } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { FormScreen } from '@/ui/page-scaffolds';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme, type ColorRole } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';

import { EXAMPLE_CODE, type ApplyState } from './referral-rules';
import { rewardOf } from './reward';
import { useApplyCode } from './use-apply-code';
import { useMyReferral } from './use-my-referral';

/** Takes the code of whoever invited the member, and says where it stands. */
export function ApplyCode() {
  const { t, num } = useI18n();
  const record = useMyReferral().data;
  const amount = num(rewardOf(record));
  const { state, code, change, apply, locked } = useApplyCode();
  const checking = state.kind === 'validating';

  return (
    <FormScreen
      title={t('j11b.ref.apply.title')}
      titleSize={17}
      mark={false}
      gap={14}
      testID="referral-apply"
    >
      <OwnCode code={record?.code} />
      <View style={styles.texts}>
        <Txt size={16} weight={900} accessibilityRole="header">
          {t('j11b.ref.apply.head')}
        </Txt>
        <Txt size={13} lh={22} color="fg2">
          {t('j11b.ref.apply.body', { amount })}
        </Txt>
      </View>
      <View style={state.kind === 'already' && styles.faint}>
        <TextField
          strong
          ltr
          label={t('j11b.ref.apply.field')}
          placeholder={t('j11b.ref.apply.placeholder', { example: ltr(EXAMPLE_CODE) })}
          value={code}
          onChangeText={change}
          editable={!locked}
          autoCapitalize="characters"
          autoCorrect={false}
          autoComplete="off"
          returnKeyType="done"
          onSubmitEditing={apply}
          error={isFieldError(state.kind) ? t(`j11b.ref.apply.${state.kind}`) : undefined}
          trailing={checking && <ArcLoader size={22} appearAfter={0} label={t('j11b.ref.apply.checking')} />}
          testID="apply-field"
        />
      </View>
      <Status state={state} amount={amount} />
      {state.kind === 'incomplete' ? (
        <Button
          kind="ink"
          label={t('j11b.ref.apply.finish')}
          onPress={() => router.push('/signup/resume')}
          testID="apply-finish"
        />
      ) : (
        (checking || !locked) && (
          <Button
            kind="ink"
            label={t(checking ? 'j11b.ref.apply.checkingCta' : 'j11b.ref.apply.cta')}
            onPress={apply}
            disabled={checking || !code}
            testID="apply-send"
          />
        )
      )}
    </FormScreen>
  );
}

function OwnCode({ code }: { code: string | undefined }) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const label = t('j11b.ref.apply.own');
  return (
    <PressableScale
      accessibilityRole="link"
      accessibilityLabel={listed(lang, label, code)}
      onPress={useGoBack('/referral')}
      testID="apply-own"
      style={[styles.own, { backgroundColor: c.fill }]}
    >
      <Dg name="gift" size={20} />
      <Txt size={13} lh={20} color="fg2" style={styles.fill}>
        {label}
      </Txt>
      <Txt size={16} weight={900} tabular align="end" style={styles.code}>
        {code ? ltr(code) : ' '}
      </Txt>
      <RowChevron size={16} />
    </PressableScale>
  );
}

const FIELD_ERRORS = ['invalid', 'self', 'mutual'] as const;
const isFieldError = (kind: ApplyState['kind']): kind is (typeof FIELD_ERRORS)[number] =>
  (FIELD_ERRORS as readonly string[]).includes(kind);

interface Line {
  glyph: DgName;
  color: ColorRole;
  text: TextKey;
}

const LINES: Partial<Record<ApplyState['kind'], Line>> = {
  validating: { glyph: 'clock', color: 'fg2', text: 'j11b.ref.apply.checking' },
  success: { glyph: 'check', color: 'verifiedText', text: 'j11b.ref.apply.success' },
  pending: { glyph: 'clock', color: 'fg2', text: 'j11b.ref.apply.pending' },
  already: { glyph: 'lock', color: 'fg2', text: 'j11b.ref.apply.attributed' },
  incomplete: { glyph: 'info', color: 'fg2', text: 'j11b.ref.apply.incomplete' },
  unavailable: { glyph: 'warning', color: 'errorText', text: 'j11b.ref.apply.unavailable' },
  rejected: { glyph: 'info', color: 'fg2', text: 'j11b.ref.apply.rejected' },
  closed: { glyph: 'info', color: 'fg2', text: 'j11b.ref.apply.closed' },
};

const REWARDED: Line = { glyph: 'check', color: 'fg2', text: 'j11b.ref.apply.already' };

/** Stays in place without a text, or a screen reader would not hear the first one. */
function Status({ state, amount }: { state: ApplyState; amount: string }) {
  const { t } = useI18n();
  const line = state.kind === 'already' && state.rewarded ? REWARDED : LINES[state.kind];
  const code = state.kind === 'empty' ? '' : ltr(state.code);
  return (
    <View aria-live="polite" testID={`apply-${state.kind}`}>
      {line && (
        <View style={styles.status}>
          <Dg name={line.glyph} size={18} color={line.color} />
          <Txt size={13} lh={22} color={line.color} style={styles.fill}>
            {t(line.text, { amount, code })}
          </Txt>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { gap: 4 },
  faint: { opacity: 0.55 },
  own: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 18,
  },
  fill: { flex: 1 },
  code: { letterSpacing: 1.5 },
  status: { flexDirection: 'row', gap: 8 },
});
