import { AboutNudgeHost } from '@/about-me/AboutNudgeHost';
import { BirthdayWatcher } from '@/games/birthday/BirthdayWatcher';
import { useNoticeTabDots } from '@/notifications/dots';
import { NoticeHost } from '@/notifications/live/NoticeHost';
import { NotificationsAsk } from '@/notifications/push/NotificationsAsk';
import { TabsLayout } from '@/shell/tabs/TabsLayout';

export default function Tabs() {
  return (
    <TabsLayout dots={useNoticeTabDots()}>
      <AboutNudgeHost />
      <BirthdayWatcher />
      <NoticeHost />
      <NotificationsAsk />
    </TabsLayout>
  );
}
