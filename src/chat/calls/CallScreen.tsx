import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { VideoView } from '@/platform/media/webrtc';
import { reportHref } from '@/safety/report-links';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { isRestricted, useBootState } from '@/shell/boot-state';
import { threadHref } from '@/shell/thread-href';
import { useOwnBack } from '@/shell/use-hardware-back';
import { IconButton } from '@/ui/controls/IconButton';
import { Footer } from '@/ui/Footer';
import { DG } from '@/ui/glyphs/glyphs';
import { gradient } from '@/ui/gradient';
import { cameraGround, onPhoto, useTheme } from '@/ui/theme';
import { useGoBack } from '@/ui/use-go-back';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { RingingButtons, TalkingButtons } from './CallButtons';
import { CallHead } from './CallHead';
import { useCall, type CallControls } from './use-call';
import { useCallHolds } from './use-call-holds';

const LEAVE_AFTER_MS = 1_200;

export function CallScreen() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  return <OneCall key={id} id={id} />;
}

function OneCall({ id }: { id: string }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const router = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const controls = useCall(id);
  const { call, phase, video, local, cameraOff } = controls;
  const name = call?.peer.firstName ?? '';
  const label = t(video ? 'j5.call.videoLabel' : 'j5.call.label', { name });
  const remote = phase === 'live' && !controls.remoteCameraOff ? controls.remote : null;
  const guard = shotGuardOf([call?.peer]);
  const shotNotice = useScreenshotGuard(guard.protect, guard.name);
  useCallHolds(id, controls, { title: t('j5.call.notice'), text: t('j5.call.noticeText') });
  useWayOut(controls);

  return (
    <View
      testID="j5-call-screen"
      accessibilityLabel={label}
      style={[styles.screen, { backgroundColor: c.canvas, paddingTop: top }]}
    >
      {remote && (
        <View testID="j5-call-remote" style={styles.remote}>
          <VideoView stream={remote} />
          <View style={[styles.shade, { height: top + 150 }]} />
        </View>
      )}
      <CallHead controls={controls} overVideo={!!remote} />
      {local && !cameraOff && (
        <View testID="j5-call-local" style={[styles.local, { top: top + 64, borderColor: c.edge }]}>
          <VideoView stream={local} own />
        </View>
      )}
      {(phase === 'connecting' || phase === 'live') && (
        <IconButton
          testID="j5-call-report"
          icon={DG.report}
          label={t('j5.call.report')}
          variant={remote ? 'onPhoto' : 'plain'}
          onPress={() => call && router.push(reportHref(call.peer.id, { entry: 'thread', name }))}
          style={[styles.report, { top: top + 8 }]}
        />
      )}
      <Footer style={[styles.buttons, { paddingBottom: Math.max(44, bottom + 20) }]}>
        {phase === 'ringing' ? (
          <RingingButtons controls={controls} />
        ) : (
          <TalkingButtons controls={controls} />
        )}
      </Footer>
      {shotNotice}
    </View>
  );
}

/** A call is not left by going back; its screen goes by itself, a moment after the end. */
function useWayOut({ call, phase, hangUp }: CallControls): void {
  useOwnBack(() => phase === 'ringing' && hangUp());

  const goBack = useGoBack(call ? threadHref(call.threadId) : '/home');
  const [over, setOver] = useState(false);
  useEffect(() => {
    if (phase !== 'ended') return;
    const timer = setTimeout(() => setOver(true), LEAVE_AFTER_MS);
    return () => {
      clearTimeout(timer);
      setOver(false);
    };
  }, [phase]);
  useOnceInFront(over, () => {
    // A restriction takes the screen away by itself.
    if (!isRestricted(useBootState.getState())) goBack();
  });
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  remote: { ...StyleSheet.absoluteFill, backgroundColor: cameraGround },
  shade: gradient(`linear-gradient(to bottom, ${onPhoto.chip}, transparent)`),
  local: {
    position: 'absolute',
    start: 16,
    width: 104,
    height: 144,
    borderRadius: 16,
    borderWidth: 1,
    overflow: 'hidden',
    backgroundColor: cameraGround,
  },
  report: { position: 'absolute', end: 8 },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 26, marginTop: 'auto' },
});
