import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { maskNational } from '@/core/phone';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { PushedHeader } from '@/ui/controls/headers';
import { ArcLoader } from '@/ui/controls/loaders';
import { OtpInput, type OtpInputHandle, type OtpStatus } from '@/ui/fields/OtpInput';
import { AlertTxt } from '@/ui/live';
import { D, E } from '@/ui/motion';
import { useApiErrorToast, useErrorCopy } from '@/ui/overlay/error-copy';
import { PressableScale } from '@/ui/PressableScale';
import { useSeen } from '@/ui/sight';
import { useStage } from '@/ui/Stage';
import { Txt } from '@/ui/Txt';
import { useCountdown } from '@/ui/use-countdown';
import { useGoBack } from '@/ui/use-go-back';
import { useSingleFlight } from '@/ui/use-single-flight';
import { useTiming } from '@/ui/use-timing';

import { CodeWays, waysOn } from './CodeWays';
import { enterWith } from './enter';
import { FixNumberCard } from './FixNumberCard';
import {
  endUsedSession,
  failEntry,
  isSettled,
  requestAgain,
  typeCode,
  useOtpSession,
  type OtpSession,
} from './otp-session';
import { RateLimited } from './RateLimited';
import { RegHeader } from './registration/kit/RegHeader';
import { RegScreen } from './registration/kit/RegScreen';
import { useStop } from './use-stop';
import { VoiceSheet } from './VoiceSheet';

/** The keyboard comes up once the screen has slid in or what lay over it has gone. */
const FOCUS_AFTER_MS = 350;

/** Takes the code that was sent to a number. */
export function OtpScreen() {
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
  const { phase, code, refused, flow, resend } = session;
  const { t } = useI18n();
  const showError = useApiErrorToast();
  const { limited, stoppedBy } = useStop();
  const { busy, run } = useSingleFlight();
  const left = useCountdown(resend);
  const input = useRef<OtpInputHandle>(null);
  const [fixing, setFixing] = useState(false);
  const [calling, setCalling] = useState(false);
  useStage(fixing);

  const inFront = useIsFocused() && !calling && !fixing;
  useEffect(() => {
    if (!inFront) return;
    const timer = setTimeout(() => input.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [inFront]);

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
  const ways = waysOn(session, left);
  return (
    <Animated.View style={[styles.fill, dimmed]}>
      <RegScreen
        testID="otp"
        gap={0}
        footer={
          !fixing && (
            <CodeWays
              ways={ways}
              secondsLeft={left}
              busy={busy}
              onAskAgain={askAgain}
              onRetry={() => enterCode(refused)}
            />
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
            disabled={busy || isSettled(phase)}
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
        {!fixing && <Verdict session={session} />}
      </RegScreen>
      <VoiceSheet open={calling} target={target} onClose={() => setCalling(false)} />
    </Animated.View>
  );
}

function statusOf({ phase, refused }: OtpSession): OtpStatus {
  if (phase === 'verifying') return 'verifying';
  if (phase === 'accepted') return 'success';
  return refused ? 'error' : 'idle';
}

function Verdict({ session: { phase, code, error } }: { session: OtpSession }) {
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
  const text = {
    accepted: () => t('j1.otp.success'),
    wrong: () => t('j1.otp.wrong'),
    expired: () => t('errors.otp_unusable'),
    exhausted: () => t('errors.otp_attempts_exhausted'),
    fault: () => copyOf(error).text,
  }[phase]();
  return <VerdictLine good={phase === 'accepted'} text={text} />;
}

function VerdictLine({ good, text }: { good: boolean; text: string }) {
  const line = useSeen();
  return (
    <View ref={line} style={styles.verdict}>
      {good ? (
        <Txt size={14} color="fg2" align="center" aria-live="polite" testID="otp-success">
          {text}
        </Txt>
      ) : (
        <AlertTxt size={14} align="center" testID="otp-alert">
          {text}
        </AlertTxt>
      )}
    </View>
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
});
