import { AboutNudgeHost } from '@/about-me/AboutNudgeHost';
import { useWaitingReferral } from '@/arrival/registration/referral';
import { BirthdayWatcher } from '@/games/birthday/BirthdayWatcher';
import { useNoticeTabDots } from '@/notifications/dots';
import { NotificationsAsk } from '@/notifications/push/NotificationsAsk';
import { TabsLayout } from '@/shell/tabs/TabsLayout';

export default function Tabs() {
  useWaitingReferral();
  return (
    <TabsLayout dots={useNoticeTabDots()}>
      <AboutNudgeHost />
      <BirthdayWatcher />
      <NotificationsAsk />
    </TabsLayout>
  );
}
