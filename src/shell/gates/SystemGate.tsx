import { router } from 'expo-router';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { useSystem } from '@/core/system';
import { useI18n } from '@/i18n/use-i18n';
import { openUrl } from '@/platform/open';
import { coverOverlays } from '@/ui/overlay/cover';

import { supportHref } from '../first-load';
import { land } from '../navigate';
import { MaintenanceScene } from '../scenes/MaintenanceScene';
import { SessionScene } from '../scenes/SessionScene';
import { UpdateScene } from '../scenes/UpdateScene';

import { ErrorGate } from './ErrorGate';
import { GateScreen } from './GateScreen';
import { maintenanceTime, useSystemStatus } from './system-status';

/** Lies over the whole app while it can't be used as it is. */
export function SystemGate() {
  useSystemStatus();
  const gate = useGate();
  const up = gate !== null;
  // Sheets and dialogs have windows of their own, which would lie above.
  useLayoutEffect(() => (up ? coverOverlays() : undefined), [up]);
  return gate && <View style={styles.cover}>{gate}</View>;
}

function useGate() {
  const { t, lang } = useI18n();
  const { gate, sessionEnded, fatal, clearSessionEnded, clearFatal } = useSystem();

  if (gate?.kind === 'update') {
    const { storeUrl } = gate;
    return (
      <GateScreen
        testID="gate-update"
        scene={<UpdateScene />}
        title={t('j9.update.title')}
        body={t('j9.update.body')}
        primary={
          storeUrl
            ? {
                label: t('j9.update.action'),
                testID: 'gate-update-action',
                onPress: () => void openUrl(storeUrl).catch(() => {}),
              }
            : undefined
        }
      />
    );
  }

  if (gate?.kind === 'maintenance') {
    const { until, statusUrl } = gate;
    const time = maintenanceTime(until, lang);
    return (
      <GateScreen
        testID="gate-maintenance"
        scene={<MaintenanceScene />}
        title={t('j9.maintenance.title')}
        body={time ? t('j9.maintenance.body', { time }) : t('j9.maintenance.bodyNoTime')}
        link={
          statusUrl
            ? {
                label: t('j9.maintenance.status'),
                testID: 'gate-maintenance-status',
                onPress: () => void openUrl(statusUrl).catch(() => {}),
              }
            : undefined
        }
      />
    );
  }

  if (sessionEnded) {
    const logIn = () => {
      clearSessionEnded();
      land('/login');
    };
    return (
      <GateScreen
        testID="gate-session"
        scene={<SessionScene />}
        title={t('j9.session.title')}
        body={t('j9.session.body')}
        primary={{ label: t('j9.session.action'), testID: 'gate-session-action', onPress: logIn }}
      />
    );
  }

  if (!fatal) return null;
  const retry = () => {
    clearFatal();
    fatal.retry?.();
  };
  const support = () => {
    clearFatal();
    router.push(supportHref(fatal.ref));
  };
  const back = () => {
    if (!router.canGoBack()) return false;
    clearFatal();
    router.back();
    return true;
  };
  return <ErrorGate onRetry={retry} onSupport={support} onBack={back} />;
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', inset: 0, zIndex: 1000 },
});
