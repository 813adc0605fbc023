import type { Gender } from '@/core/wire/common';

import { addMessage, startConversation } from '../areas/chat/conversations';
import { membersOf, type Member } from '../areas/members';
import type { Service } from '../kit/service';
import { PEOPLE } from './people';

/** Two people whom the newcomer wants to see: one has written, one waits for a first word. */
export function greet(service: Service, newcomer: Member, showMe: Gender | null): void {
  const wanted = PEOPLE.filter(({ gender }) => showMe === 'another' || gender === showMe);
  const [writer, waiting] = wanted.map(({ id }) => membersOf(service)[id]);
  startConversation(service, waiting, newcomer);
  addMessage(service, startConversation(service, writer, newcomer), writer, { body: wanted[0].opening });
}
