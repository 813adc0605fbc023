import type { Service } from '../../kit/service';
import { noteProfileOpened } from '../about-reminders';
import { perMember, type Member } from '../members';

/** When each person last opened the member's profile. */
export const viewsOf = perMember<Record<string, number>>('views', () => ({}));

export function noteView(service: Service, viewer: Member, member: Member): void {
  viewsOf(member)[viewer.id] = service.now();
  noteProfileOpened(member);
}
