import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { useEffect, useSyncExternalStore } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { keyboardHeight, onKeyboard } from '@/platform/view/keyboard';
import { Footer } from '@/ui/Footer';
import { emitTabReselect, type TabKey } from '@/ui/tab-reselect';

import { isLocked, markLanded, useBootState } from '../boot-state';
import { isTabRoot, TABS } from '../route-table';

import { TabBar, type TabItem } from './TabBar';
import { useChatUnread } from './unread';

const keyboardShown = () => keyboardHeight() > 0;

export type TabDots = Partial<Record<TabKey, boolean>>;

export function ShellTabBar({
  state,
  navigation,
  insets,
  notices,
}: BottomTabBarProps & { notices: TabDots }) {
  const { t } = useI18n();
  const chats = useChatUnread();
  const typing = useSyncExternalStore(onKeyboard, keyboardShown, () => false);
  const active = (state.routes[state.index]?.name ?? 'home') as TabKey;

  useEffect(() => {
    const state = useBootState.getState();
    if (!isTabRoot(state.landed) && !isLocked(state)) markLanded(`/${active}`);
  }, [active]);

  if (typing) return null;

  const items = TABS.map((key): TabItem => {
    const label = t(`tabs.${key}`);
    const chat = key === 'home' && chats;
    return {
      key,
      label,
      glyph: key,
      unread: chat || !!notices[key],
      unreadLabel: t(chat ? 'tabs.withNewMessages' : 'j9.route.tabWithDot', { tab: label }),
      testID: `tab-${key}`,
    };
  });

  const select = (key: TabKey) => {
    const route = state.routes.find(({ name }) => name === key);
    if (!route) return;
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (event.defaultPrevented) return;
    if (key === active) emitTabReselect(key);
    else navigation.navigate(route.name, route.params);
  };

  return (
    <Footer>
      <TabBar items={items} active={active} onSelect={select} bottomInset={insets.bottom} />
    </Footer>
  );
}
