import { http } from '@/core/http';
import { PLATFORM } from '@/platform/app-info';

export const pushApi = {
  async register(token: string): Promise<void> {
    const answer = await http.post<{ ok?: boolean }>('/push/expo', { token, platform: PLATFORM });
    if (answer.ok !== true) throw new Error('Push registration refused');
  },
  unregister: (token: string) => http.tell('DELETE', '/push/expo', { token }),
};
