import { useChatServices } from '@/chat/use-chat-services';
import { useGameRequests } from '@/games/chat/game-requests';
import { NoticeHost } from '@/notifications/live/NoticeHost';
import { usePush } from '@/notifications/push/engine';
import { usePointsPresence } from '@/rewards/points-presence';
import { usePointsRecords } from '@/rewards/run';
import { useReportDelivery } from '@/safety/report/use-report-delivery';
import { RootLayout } from '@/shell/RootLayout';
import { useDeckPlace } from '@/travel/use-deck-place';

export { CrashBoundary as ErrorBoundary } from '@/shell/CrashBoundary';

function FeatureServices() {
  usePush();
  usePointsPresence();
  usePointsRecords();
  useChatServices();
  useGameRequests();
  useReportDelivery();
  useDeckPlace();
  return <NoticeHost />;
}

export default function Root() {
  return <RootLayout services={<FeatureServices />} />;
}
