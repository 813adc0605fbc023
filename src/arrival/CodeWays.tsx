import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { PrivacyGlyph } from '@/ui/glyphs/small-glyphs';
import { TextLink } from '@/ui/links';
import { Ticking } from '@/ui/Ticking';
import { Txt } from '@/ui/Txt';

import { isSettled, type OtpSession } from './otp-session';
import { WaitingLink } from './WaitingLink';

/** What the member can do about the code at this point. */
export function waysOn({ phase, code, refused }: OtpSession, secondsLeft: number) {
  const typing = phase === 'typing';
  const rest = typing && code === '';
  const failed = !typing && !isSettled(phase);
  const waiting = secondsLeft > 0;
  return {
    reassure: typing && !rest,
    countdown: (rest || failed) && waiting,
    resend: rest || (failed && !waiting),
    // Nobody has said that the code was wrong: the same one may be sent once more.
    retry: phase === 'fault' && refused !== '',
    call: failed || (rest && !waiting),
  };
}

interface CodeWaysProps {
  ways: ReturnType<typeof waysOn>;
  secondsLeft: number;
  /** A new code is being asked for. */
  busy: boolean;
  onAskAgain: (channel: 'sms' | 'voice') => void;
  onRetry: () => void;
}

/** The foot of the code screen. */
export function CodeWays({ ways, secondsLeft, busy, onAskAgain, onRetry }: CodeWaysProps) {
  const { t, clock } = useI18n();
  return (
    <>
      {ways.reassure && (
        <View style={styles.reassurance}>
          <PrivacyGlyph width={16} />
          <Txt size={12.5} lh={20} color="fg3" style={styles.shrink}>
            {t('j1.otp.reassure')}
          </Txt>
        </View>
      )}
      {ways.countdown && (
        <View accessible testID="otp-countdown" style={styles.countdown}>
          <Txt size={14} color="fg3">
            {t('j1.otp.resendIn')}
          </Txt>
          <Ticking size={14} weight={ways.resend ? 700 : 400} color={ways.resend ? 'fg' : 'fg2'}>
            {clock(secondsLeft)}
          </Ticking>
        </View>
      )}
      {ways.resend && (
        <Button
          label={t('j1.otp.resend')}
          disabled={secondsLeft > 0}
          loading={busy && secondsLeft === 0}
          onPress={() => onAskAgain('sms')}
          testID="otp-resend"
        />
      )}
      {ways.call && (
        <View style={styles.links}>
          {ways.retry && !busy && (
            <TextLink kind="underlined" label={t('common.retry')} onPress={onRetry} testID="otp-retry" />
          )}
          <WaitingLink
            label={t('j1.otp.callMe')}
            disabled={busy}
            // From 0 seconds on the button shows it.
            waiting={busy && secondsLeft > 0}
            onPress={() => onAskAgain('voice')}
            testID="otp-call"
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  reassurance: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  countdown: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 4 },
  shrink: { flexShrink: 1 },
  links: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 12 },
});
