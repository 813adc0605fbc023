import type { Service } from '../../kit/service';
import { DAY } from '../../kit/time';
import { membersOf, type Member } from '../members';
import { notify, type Words } from '../notices';
import { localeOf } from '../settings';
import { addMessage, fileState, isAnswered, ticketsOf, type Ticket } from './tickets';

const DATA_FILE_LASTS = 3 * DAY;

const NAME: Words = { fa: 'سارا احمدی', en: 'Sara Ahmadi' };

const FIRST_ANSWER: Record<'points' | 'account' | 'data_request' | 'safety' | 'other', Words> = {
  points: {
    fa: 'سلام! امتیازهای امروز تا ساعت ده فردا صبح «در انتظار» می‌مونن و بعدش قطعی می‌شن. اگه بعد از اون هنوز چیزی کم بود، بنویسید چه کاری کردید و کی؛ نگاه می‌کنیم.',
    en: 'Hi! Today’s points stay pending until ten tomorrow morning and are locked in then. If some are still missing after that, tell us what you did and when, and we’ll look into it.',
  },
  account: {
    fa: 'سلام! حسابتون رو نگاه کردیم و از طرف ما همه‌چیز مرتبه. لطفاً برنامه رو یه بار کامل ببندید و دوباره باز کنید. اگه درست نشد، بنویسید چی روی صفحه می‌بینید.',
    en: 'Hi! We looked at your account, and everything is in order on our side. Please close the app completely and open it again. If that doesn’t help, tell us what you see on the screen.',
  },
  data_request: {
    fa: 'سلام! مطمئن شدیم که درخواست از طرف خودتونه. فایل داده‌هاتون این زیره؛ فقط یه بار باز می‌شه، پس جایی نگهش دارید که امن باشه.',
    en: 'Hi! We’ve checked that the request is yours. Your data file is below. It opens only once, so keep it somewhere safe.',
  },
  safety: {
    fa: 'سلام! پیامتون به تیم امنیت رسید و همین الان داریم بررسیش می‌کنیم. اگه در خطر هستید، اول با ۱۱۰ تماس بگیرید. هر چیز دیگه‌ای که یادتون اومد همین‌جا بنویسید.',
    en: 'Hi! The safety team has your message and is looking into it now. If you’re in danger, call 110 first. Write here whatever else comes to mind.',
  },
  other: {
    fa: 'سلام! ممنون که نوشتید. برای این که دقیق‌تر نگاه کنیم، بنویسید کجای برنامه بودید و درست قبلش چه کاری کردید.',
    en: 'Hi! Thank you for writing. So that we can look more closely, tell us where in the app you were and what you did just before.',
  },
};

const LATER_ANSWER: Words = {
  fa: 'ممنون، همین کمک می‌کنه. به همکارم که این بخش رو بهتر می‌شناسه می‌گم و تا خبری بشه همین‌جا می‌نویسم.',
  en: 'Thank you, that helps. I’ll ask the colleague who knows this part best, and write here as soon as there’s news.',
};

const REPLY: Words = { fa: 'پشتیبانی جواب داد.', en: 'Support has answered.' };
const FILE_READY: Words = { fa: 'نسخه‌ی داده‌هاتون آماده‌ست.', en: 'The copy of your data is ready.' };

export interface TeamAnswer {
  body: string;
  authorName?: string | null;
  /** Makes a copy of the member's data ready. */
  withData?: boolean;
}

export function answerTicket(service: Service, member: Member, ticket: Ticket, answer: TeamAnswer): void {
  const { body, authorName = NAME[localeOf(member).locale], withData = false } = answer;
  if (withData) ticket.dataFile = { expiresAt: service.now() + DATA_FILE_LASTS, opened: false };
  addMessage(service, ticket, { author: 'team', authorName, body });
  notify(service, member, {
    kind: withData ? 'data_export_ready' : 'support_reply',
    // Without the answer itself: it would be read on a locked phone.
    title: withData ? FILE_READY : REPLY,
    payload: { ticketId: ticket.id },
    destination: { screenId: 'APP-SUPPORT-TICKET-DETAIL', params: { ticketId: ticket.id } },
    dot: { tab: 'profile', rowKey: 'help' },
  });
}

function composedAnswer(service: Service, member: Member, ticket: Ticket): TeamAnswer {
  const { topic, source, messages, dataFile } = ticket;
  const { locale } = localeOf(member);
  const withData = topic === 'data_request' && (!dataFile || fileState(service, dataFile) !== 'ready');
  const first = !messages.some(({ author }) => author === 'team');
  const words = withData || first ? FIRST_ANSWER[source === 'safety' ? source : topic] : LATER_ANSWER;
  return { body: words[locale], withData };
}

/** Answers what a member writes after this time; without it /control does. */
export function teamOf(service: Service, answersAfterMs?: number) {
  function take(member: Member, ticket: Ticket): void {
    if (answersAfterMs === undefined) return;
    const written = ticket.messages.length;
    service.later(answersAfterMs, () => {
      // What was written since has its own turn.
      if (!membersOf(service)[member.id] || ticket.messages.length !== written) return;
      answerTicket(service, member, ticket, composedAnswer(service, member, ticket));
    });
  }
  // What was waiting when the service last stopped.
  for (const member of Object.values(membersOf(service)))
    for (const ticket of ticketsOf(member))
      if (!isAnswered(ticket) && ticket.state !== 'closed') take(member, ticket);
  return { take };
}
