import { StyleSheet, View } from 'react-native';

import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import type { DgName } from '@/ui/glyphs/glyphs';
import { Txt } from '@/ui/Txt';

import { enterApp } from './enter-app';
import { GlyphTile } from './kit/GlyphTile';
import { RegScreen } from './kit/RegScreen';
import { RegTitle } from './kit/RegTitle';
import { useMemberStep } from './use-member-step';

const POINTS: readonly (readonly [DgName, TextKey])[] = [
  ['check', 'j1.reg.verify.browse'],
  ['eye-off', 'j1.reg.verify.hidden'],
  ['clock', 'j1.reg.verify.time'],
];

/** Verification is a step of its own, now or later. */
export function VerifyLaterScreen() {
  useMemberStep();
  const { t } = useI18n();
  return (
    <RegScreen
      testID="signup-verify-later"
      footer={
        <>
          <Button
            kind="ink"
            label={t('j1.reg.verify.now')}
            onPress={() => enterApp('/selfie')}
            testID="verify-now"
          />
          <Button
            kind="outline"
            label={t('j1.reg.verify.later')}
            onPress={() => enterApp()}
            testID="verify-later"
          />
        </>
      }
    >
      <View style={styles.head}>
        <Txt v="headerTitleLg" accessibilityRole="header">
          {t('j1.reg.verify.header')}
        </Txt>
      </View>
      <RegTitle size={24} title={t('j1.reg.verify.title')} sub={t('j1.reg.verify.body')} />
      {POINTS.map(([glyph, text]) => (
        <View key={text} style={styles.point}>
          <GlyphTile glyph={glyph} size={34} />
          <Txt size={15} style={styles.text}>
            {t(text)}
          </Txt>
        </View>
      ))}
    </RegScreen>
  );
}

const styles = StyleSheet.create({
  head: { minHeight: 44, justifyContent: 'center' },
  point: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
});
