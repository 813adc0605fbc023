import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { DeviceMobileIcon } from 'phosphor-react-native/src/icons/DeviceMobile';
import { EyeglassesIcon } from 'phosphor-react-native/src/icons/Eyeglasses';
import { SunIcon } from 'phosphor-react-native/src/icons/Sun';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { track } from '@/core/telemetry/analytics';
import type { VerificationReason } from '@/core/wire/verification';
import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { DG } from '@/ui/glyphs/glyphs';
import type { GlyphComponent } from '@/ui/Icon';
import { TextLink } from '@/ui/links';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Column } from '../Column';
import { Dot } from '../Dot';
import { DotLine } from '../DotLine';
import { IconLine } from '../IconLine';
import { Lead } from '../Lead';
import { Ring } from '../Ring';
import { retakeSelfie } from '../routing';
import { reasonKey, tipsFor, type Tip } from '../status-rules';
import { IdentityHeader } from './IdentityHeader';

const TIP_ICONS: Record<Tip['icon'], GlyphComponent> = {
  sun: SunIcon,
  eyeglasses: EyeglassesIcon,
  turn: ArrowsClockwiseIcon,
  phone: DeviceMobileIcon,
};

interface RejectedProps {
  reason: VerificationReason | null;
  onClose: () => void;
}

function useTrackRejection(reason: VerificationReason | null): void {
  useEffect(() => {
    if (reason) track('verif_rejected', { reason });
  }, [reason]);
}

/** A refusal for a member who has been waiting for the decision. */
export function RejectedDefault({ reason, onClose }: RejectedProps) {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const mismatch = reason === 'mismatch_photo';
  useTrackRejection(reason);
  return (
    <Column
      scroll
      testID="verification-rejected-default"
      footer={
        <Button
          kind={dark ? 'ink' : 'coral'}
          label={t('j2.rejected.retakeDefault')}
          onPress={retakeSelfie}
          testID="rejected-default-retake"
        />
      }
    >
      <IdentityHeader onBack={onClose} coralDot={dark} />
      <Txt v="screenTitle" accessibilityRole="header">
        {t('j2.rejected.titleDefault')}
      </Txt>
      <Card accessible accessibilityRole="alert" gap={4} style={{ borderColor: c.error }}>
        <DotLine kind="trouble" text={t(mismatch ? 'j2.rejected.mismatchTitle' : reasonKey(reason))} />
        {mismatch && (
          <Txt size={14} color="fg2" style={styles.underHeadline}>
            {t('j2.rejected.mismatchSub')}
          </Txt>
        )}
      </Card>
      <View style={styles.tips}>
        {tipsFor(reason).map(({ key }) => (
          <DotLine key={key} kind="advice" text={t(key)} />
        ))}
      </View>
    </Column>
  );
}

/** The same for one who comes from its notice, and may want to do it later. */
export function Rejected({ reason, onClose }: RejectedProps) {
  const { t } = useI18n();
  useTrackRejection(reason);
  return (
    <Column
      scroll
      testID="verification-rejected"
      footer={
        <>
          <Button
            icon={DG.camera}
            label={t('j2.rejected.retake')}
            onPress={retakeSelfie}
            testID="rejected-retake"
          />
          <TextLink label={t('j2.rejected.later')} onPress={onClose} testID="rejected-later" />
        </>
      }
    >
      <IdentityHeader onBack={onClose} />
      <Lead
        alert
        title={t('j2.rejected.title')}
        body={t(reasonKey(reason))}
        picture={
          <Ring size={84} stroke={3}>
            <Dot size={30} color="error" />
          </Ring>
        }
      />
      <Card radius={20} gap={12}>
        {tipsFor(reason).map(({ icon, key }) => (
          <IconLine key={key} icon={TIP_ICONS[icon]} text={t(key)} />
        ))}
      </Card>
      <Txt size={13} color="fg3" align="center">
        {t('j2.rejected.note')}
      </Txt>
    </Column>
  );
}

const styles = StyleSheet.create({
  underHeadline: { marginStart: 18 },
  tips: { gap: 12, marginTop: 4, marginHorizontal: 17 },
});
