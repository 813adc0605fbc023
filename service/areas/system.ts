import type { SystemStatus } from '@/core/wire/registration';

import { anything, fieldsOf, flag, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area } from '../kit/service';

const FREE: SystemStatus = { updateRequired: false, maintenance: null };

export const system: Area = ({ api, control }) => {
  let status = FREE;

  api.addHook('onRequest', async ({ routeOptions }) => {
    if (routeOptions.url === '/v1/system/status') return;
    if (status.updateRequired) refuse(426, 'update_required');
    if (status.maintenance) refuse(503, 'maintenance', { retryable: true });
  });

  api.get('/system/status', (): SystemStatus => status);

  control.post('/system', (request): SystemStatus => {
    status = {
      ...FREE,
      ...fieldsOf<Partial<SystemStatus>>(request, {
        updateRequired: optional(flag),
        storeUrl: optional(text),
        maintenance: (value): value is SystemStatus['maintenance'] => anything(value),
      }),
    };
    return status;
  });
};
