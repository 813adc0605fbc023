import { refOfPush } from '../notice-ref';
import { notificationsApi } from '../notifications-api';
import { pushService } from './push-service';

/**
 * After a block: takes from the shade every push whose notice the service no longer lists. Only the service knows
 * whom a blocked number belongs to; without its answer they all go.
 */
export async function withdrawPushes(): Promise<void> {
  const service = await pushService();
  const shown = (await service?.shown()) ?? [];
  if (!service || !shown.length) return;
  const listed = await notificationsApi.list().catch(() => []);
  const stale = shown.filter(({ data }) => !listed.some(({ id }) => id === refOfPush(data).id));
  await Promise.all(stale.map(({ id }) => service.dismiss(id)));
}
