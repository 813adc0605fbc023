/** What features hang into the shell. No other file of the shell knows a feature. */
export { AboutNudgeHost } from '@/about-me/AboutNudgeHost';
export { useChatServices } from '@/chat/use-chat-services';
export { BirthdayWatcher } from '@/games/BirthdayWatcher';
export { useNoticeDots, useNoticeTabDots } from '@/notifications/dots';
export { NoticeHost } from '@/notifications/live/NoticeHost';
export { usePush } from '@/notifications/push/engine';
export { NotificationsAsk } from '@/notifications/push/NotificationsAsk';
export { pointsApi } from '@/rewards/points-api';
export { windowKey } from '@/rewards/window-key';
export { useReportDelivery } from '@/safety/report/use-report-delivery';
