import { Tabs } from 'expo-router';
import type { ReactNode } from 'react';
import { Easing } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { ownLayer } from '@/platform/view/own-layer';
import { RM_FADE, useRm } from '@/ui/motion';
import { motion, useTheme } from '@/ui/theme';

import { TABS } from '../route-table';

import { ShellTabBar, type TabDots } from './ShellTabBar';

export function TabsLayout({ dots = {}, children }: { dots?: TabDots; children?: ReactNode }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <>
      <Tabs
        backBehavior="firstRoute"
        tabBar={(props) => <ShellTabBar {...props} notices={dots} />}
        screenOptions={{
          headerShown: false,
          lazy: true,
          freezeOnBlur: true,
          sceneStyle: { ...ownLayer, backgroundColor: c.canvas },
          animation: 'fade',
          transitionSpec: {
            animation: 'timing',
            config: { duration: rm ? RM_FADE : motion.retract, easing: Easing.bezier(...motion.easeMove) },
          },
        }}
      >
        {TABS.map((tab) => (
          <Tabs.Screen key={tab} name={tab} options={{ title: t(`tabs.${tab}`) }} />
        ))}
      </Tabs>
      {children}
    </>
  );
}
