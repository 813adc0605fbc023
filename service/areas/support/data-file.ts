import { newSecret } from '../../kit/ids';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { iso, tehranDate } from '../../kit/time';
import { accountOf } from '../account';
import { conversationsWith, peerIn, viewOf } from '../chat/conversations';
import { whereaboutsOf } from '../location/whereabouts';
import { membersOf, WHILE_SUSPENDED, type Member } from '../members';
import { ledgerOf } from '../points/books';
import { profileOf } from '../profile';
import { appealsOf } from '../restriction/restriction';
import { localeOf, privacyOf, switchesOf } from '../settings';
import { ownTicket, type OfTicket } from './asked';
import { fileState, threadOf, ticketsOf, type DataFile } from './tickets';

/** What the member has told and written; nothing that others have told about themselves. */
function dataOf(service: Service, member: Member) {
  const { phone, joinedAt } = member;
  return {
    madeAt: iso(service.now()),
    account: { phone, joinedAt, ...accountOf(member) },
    profile: profileOf(service, member),
    location: whereaboutsOf(member),
    settings: {
      language: localeOf(member),
      privacy: privacyOf(member),
      notifications: switchesOf(member),
    },
    conversations: conversationsWith(service, member).map((conversation) => ({
      with: peerIn(service, conversation, member.id).firstName,
      startedAt: iso(conversation.startedAt),
      written: conversation.messages
        .filter(({ authorId }) => authorId === member.id)
        .map((message) => {
          const { kind, body, sentAt, voice, image } = viewOf(service, conversation, message, member.id);
          return { sentAt, kind, body, file: voice?.url ?? image?.url ?? undefined };
        }),
    })),
    points: ledgerOf(service, member),
    tickets: ticketsOf(member).map((ticket) => threadOf(service, ticket)),
    appeals: appealsOf(member),
  };
}

/** The copy of a member's data that a ticket can hold. */
export const dataFiles: Area = ({ api }, service) => {
  function unopened(file: DataFile): DataFile {
    const state = fileState(service, file);
    return state === 'ready' ? file : refuse(410, `export_${state}`);
  }

  api.post('/support/tickets/:id/export', WHILE_SUSPENDED, (request: OfTicket): { url: string } => {
    const file = unopened(ownTicket(request).ticket.dataFile ?? refuse(404, 'export_not_found'));
    file.secret = newSecret();
    return { url: `${service.origin}/v1/support/exports/${file.secret}` };
  });

  /** Asked for by the phone's browser, which knows nothing but the address. */
  api.get<{ Params: { secret: string } }>('/support/exports/:secret', ({ params: { secret } }, reply) => {
    const fileOf = (member: Member) =>
      ticketsOf(member).find(({ dataFile }) => dataFile?.secret === secret)?.dataFile;
    const member = Object.values(membersOf(service)).find(fileOf);
    const file = member && fileOf(member);
    if (!file) refuse(404, 'not_found');
    unopened(file).opened = true;
    return reply
      .type('application/json; charset=utf-8')
      .headers({
        'cache-control': 'no-store',
        'content-disposition': `attachment; filename="quorel-${tehranDate(service.now())}.json"`,
      })
      .send(JSON.stringify(dataOf(service, member), null, 2));
  });
};
