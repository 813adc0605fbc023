import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { maskNational } from '@/core/phone';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { useTiming } from '@/ui/choice/use-timing';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { ArcLoader } from '@/ui/controls/loaders';
import { OtpInput, type OtpInputHandle, type OtpStatus } from '@/ui/fields/OtpInput';
import { PrivacyGlyph } from '@/ui/glyphs/small-glyphs';
import { TextLink } from '@/ui/links';
import { D, E } from '@/ui/motion';
import { useApiErrorToast, useErrorCopy } from '@/ui/overlay/error-copy';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';

import { enterWith } from './enter';
import { FixNumberCard } from './FixNumberCard';
import {
  endUsedSession,
  failEntry,
  isSettled,
  requestAgain,
  typeCode,
  useOtpSession,
  type CodePhase,
  type OtpSession,
} from './otp-session';
import { RateLimited } from './RateLimited';
import { RegHeader } from './registration/kit/RegHeader';
import { RegScreen } from './registration/kit/RegScreen';
import { useCountdown } from './use-countdown';
import { useSingleFlight } from './use-single-flight';
import { useStop } from './use-stop';
import { VoiceSheet } from './VoiceSheet';

/** The keyboard comes up once the screen has slid in or the sheet over it has gone. */
const FOCUS_AFTER_MS = 350;

/** Takes the code that was sent to a number. */
export function Otp() {
  const session = useOtpSession((s) => s.session);
  const missing = session === null;
  const goBack = useEffectEvent(useGoBack());

  useEffect(() => {
    if (missing) goBack();
  }, [missing]);
  useEffect(() => endUsedSession, []);

  return session && <CodeScreen session={session} />;
}

function CodeScreen({ session }: { session: OtpSession }) {
  const { phase, code, refused, flow, resendAt } = session;
  const { t } = useI18n();
  const showError = useApiErrorToast();
  const { limited, stoppedBy } = useStop();
  const { busy, run } = useSingleFlight();
  const left = useCountdown(resendAt);
  const input = useRef<OtpInputHandle>(null);
  const [fixing, setFixing] = useState(false);
  const [calling, setCalling] = useState(false);

  useEffect(() => {
    if (calling) return;
    const timer = setTimeout(() => input.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [calling]);

  const dim = useTiming(calling ? 0.35 : 1, {
    duration: calling ? D.slow : D.base,
    easing: calling ? E.turn : E.leave,
  });
  const dimmed = useAnimatedStyle(() => ({ opacity: dim.get() }));

  const enterCode = (digits: string): void => {
    typeCode(digits).then(
      (proof) => proof && enterWith(proof).catch(failEntry),
      (error: unknown) => stoppedBy(error),
    );
  };

  const askAgain = (channel: 'sms' | 'voice'): void =>
    run(() =>
      requestAgain(channel).then(
        (sent) => {
          if (sent && channel === 'voice') setCalling(true);
          else input.current?.focus();
        },
        (error: unknown) => {
          if (!stoppedBy(error)) showError(error, () => askAgain(channel));
        },
      ),
    );

  const startFixing = () => {
    enterCode('');
    setFixing(true);
  };
  const endFixing = () => {
    setFixing(false);
    input.current?.focus();
  };

  if (limited) return <RateLimited {...limited} />;

  const target = maskNational(session.national);
  const ways = waysOn(phase, code !== '', left);
  return (
    <Animated.View style={[styles.fill, dimmed]}>
      <RegScreen
        testID="otp"
        gap={0}
        footer={
          !fixing && (
            <>
              {ways.reassure && <Reassurance />}
              {ways.countdown && <Countdown seconds={left} strong={phase === 'typing'} />}
              {ways.resend && (
                <Button
                  label={t('j1.otp.resend')}
                  disabled={left > 0}
                  loading={busy && left === 0}
                  onPress={() => askAgain('sms')}
                  testID="otp-resend"
                />
              )}
              {ways.call && (
                <TextLink
                  kind="underlined"
                  label={t('j1.otp.callMe')}
                  disabled={busy}
                  onPress={() => askAgain('voice')}
                  testID="otp-call"
                />
              )}
            </>
          )
        }
      >
        {flow === 'signup' ? <RegHeader step="code" /> : <PushedHeader coralDot={!ways.resend} />}
        <Txt v="screenTitle" accessibilityRole="header" style={styles.title}>
          {t('j1.otp.title')}
        </Txt>
        {fixing ? (
          <FixNumberCard session={session} onFixed={endFixing} onCancel={endFixing} stoppedBy={stoppedBy} />
        ) : (
          <PressableScale
            onPress={startFixing}
            disabled={isSettled(phase)}
            accessibilityHint={t('j1.otp.fixLabel')}
            hitSlop={{ top: 10, bottom: 10 }}
            testID="otp-sent"
            style={styles.sent}
          >
            <Txt color="fg2">{t('j1.otp.sentLead') + ltr(target) + t('j1.otp.sentTail')}</Txt>
          </PressableScale>
        )}
        <View style={fixing ? styles.away : styles.boxes}>
          <OtpInput
            ref={input}
            value={code}
            shown={refused}
            status={statusOf(session)}
            onChange={enterCode}
            testID="otp-code"
          />
        </View>
        {!fixing && <Verdict session={session} onRetry={() => enterCode(refused)} />}
      </RegScreen>
      <VoiceSheet open={calling} target={target} onClose={() => setCalling(false)} />
    </Animated.View>
  );
}

/** What stands at the bottom of the screen at this point. */
function waysOn(phase: CodePhase, started: boolean, secondsLeft: number) {
  const typing = phase === 'typing';
  const rest = typing && !started;
  const failed = !typing && !isSettled(phase);
  const waiting = secondsLeft > 0;
  return {
    reassure: typing && started,
    countdown: (rest || failed) && waiting,
    resend: rest || (failed && !waiting),
    call: failed || (rest && !waiting),
  };
}

function statusOf({ phase, refused }: OtpSession): OtpStatus {
  if (phase === 'verifying') return 'verifying';
  if (phase === 'accepted') return 'success';
  return refused ? 'error' : 'idle';
}

interface VerdictProps {
  session: OtpSession;
  /** Sends the same code once more. */
  onRetry: () => void;
}

function Verdict({ session: { phase, code, refused, error }, onRetry }: VerdictProps) {
  const { t } = useI18n();
  const copyOf = useErrorCopy();

  if (phase === 'verifying' || (phase === 'typing' && !code)) return null;
  if (phase === 'typing') {
    return (
      <View style={styles.waiting}>
        <ArcLoader size={20} label={t('common.loading')} />
        <Txt size={14} color="fg2">
          {t('j1.otp.waiting')}
        </Txt>
      </View>
    );
  }
  if (phase === 'accepted') {
    return (
      <Txt
        size={14}
        color="fg2"
        align="center"
        aria-live="polite"
        testID="otp-success"
        style={styles.verdict}
      >
        {t('j1.otp.success')}
      </Txt>
    );
  }
  const text = {
    wrong: () => t('j1.otp.wrong'),
    expired: () => t('errors.otp_unusable'),
    exhausted: () => t('errors.otp_attempts_exhausted'),
    fault: () => copyOf(error).text,
  }[phase]();
  return (
    <>
      <Txt
        size={14}
        color="errorText"
        align="center"
        accessibilityRole="alert"
        aria-live="assertive"
        testID="otp-alert"
        style={styles.verdict}
      >
        {text}
      </Txt>
      {phase === 'fault' && refused !== '' && (
        <TextLink kind="underlined" label={t('common.retry')} onPress={onRetry} testID="otp-retry" />
      )}
    </>
  );
}

function Reassurance() {
  const { t } = useI18n();
  return (
    <View style={styles.reassurance}>
      <PrivacyGlyph width={16} />
      <Txt size={12.5} lh={20} color="fg3" style={styles.shrink}>
        {t('j1.otp.reassure')}
      </Txt>
    </View>
  );
}

function Countdown({ seconds, strong }: { seconds: number; strong: boolean }) {
  const { t, clock } = useI18n();
  return (
    <Txt size={14} color="fg3" align="center" testID="otp-countdown">
      {`${t('j1.otp.resendIn')} `}
      <Txt size={14} tabular weight={strong ? 700 : 400} color={strong ? 'fg' : 'fg2'}>
        {clock(seconds)}
      </Txt>
    </Txt>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { marginTop: 12, marginBottom: 8 },
  sent: { alignSelf: 'flex-start' },
  boxes: { marginTop: 18 },
  away: { marginTop: 12, opacity: 0.45, pointerEvents: 'none' },
  waiting: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, marginTop: 16 },
  verdict: { marginTop: 16 },
  reassurance: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  shrink: { flexShrink: 1 },
});
