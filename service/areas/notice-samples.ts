import { NOTIFICATION_KINDS, type NoticeDestination, type NotificationKind } from '@/core/wire/notices';

import { fieldsOf, oneOf, optional, orNull, text } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area } from '../kit/service';
import { PEOPLE } from '../people/people';
import { conversationsWith, peerIn } from './chat/conversations';
import { memberNamed, membersOf } from './members';
import { notify } from './notices';
import { portraitOf } from './photos';

/** The dot is a tab, or a row of the profile's menu. */
type Sample = [screen: string, dot: string, en: string, fa: string];

// prettier-ignore
const SAMPLES: Record<NotificationKind, Sample> = {
  match: ['CHAT-MESSAGE-STATES', 'home', '{name} is interested too.', '{name} هم علاقه داره.'],
  message: ['CHAT-MESSAGE-STATES', 'home', '{name} sent you a message', '{name} برات پیام گذاشت'],
  call_missed: ['CHAT-MESSAGE-STATES', 'home', 'Missed call from {name}', 'تماس بی‌پاسخ از {name}'],
  game_chat_turn: ['CHAT-GAME-INVITE', 'home', 'Your turn in the game with {name}', 'تو بازی با {name} نوبت توئه'],
  interest: ['DISCOVERY-PROFILE-DETAILS', 'discover', '{name} is interested in you.', '{name} بهت علاقه داره.'],
  verified_interest: ['DISCOVERY-PROFILE-DETAILS', 'discover', '{name} is verified now, and interested in you.', '{name} تأیید شد و بهت علاقه داره.'],
  saved_person_verified: ['DISCOVERY-PROFILE-DETAILS', 'discover', '{name} is verified now.', '{name} تأیید شد.'],
  new_people_intention: ['DISCOVERY-CARD-MOTION', 'discover', 'New people have come.', 'آدم‌های تازه اومدن.'],
  announcement: ['NOTIF-LIST', 'discover', 'A new version is out.', 'نسخه‌ی تازه اومد.'],
  story_like: ['NOTIF-LIST', 'discover', 'Someone liked your story.', 'یکی استوریت رو پسندید.'],
  story_removed: ['NOTIF-LIST', 'discover', 'Your story was removed.', 'استوریت برداشته شد.'],
  safety_report_reviewed: ['NOTIF-LIST', 'discover', 'The review of your safety report is complete.', 'بررسی گزارشت تموم شد.'],
  safety_warning: ['SAFETY-SAFETY-TAB', 'safety', 'A warning about your account', 'یه هشدار درباره‌ی حسابت'],
  safety_account_action: ['ACCOUNT-RESTRICTED', 'safety', 'Your account is restricted.', 'حسابت محدود شده.'],
  photo_approved: ['PROFILE-PHOTOS', 'profile', 'Your photo was approved.', 'عکست تأیید شد.'],
  photo_rejected: ['PROFILE-PHOTOS', 'profile', 'One of your photos wasn’t approved.', 'یکی از عکس‌هات تأیید نشد.'],
  voice_intro_approved: ['PROFILE-VOICE-PROMPT', 'profile', 'Your voice intro was approved.', 'معرفی صوتیت تأیید شد.'],
  voice_intro_rejected: ['PROFILE-VOICE-PROMPT', 'profile', 'Your voice intro wasn’t approved.', 'معرفی صوتیت تأیید نشد.'],
  verification_approved: ['VERIFY-VERIFIED', 'profile', 'Your verification was approved.', 'هویتت تأیید شد.'],
  verification_rejected: ['VERIFY-REJECTED', 'profile', 'Your selfie wasn’t verified.', 'سلفیت تأیید نشد.'],
  verification_reminder: ['VERIFY-LIVE-SELFIE', 'profile', 'You aren’t verified yet.', 'هنوز تأیید نشدی.'],
  verification_submitted: ['VERIFY-PENDING', 'profile', 'We have your selfie.', 'سلفیت رسید.'],
  support_reply: ['SUPPORT-MY-TICKETS', 'help', 'Support has answered.', 'پشتیبانی جواب داد.'],
  data_export_ready: ['SUPPORT-MY-TICKETS', 'help', 'The copy of your data is ready.', 'نسخه‌ی داده‌هات آماده‌ست.'],
  game_glance_ready: ['GAMES-WHO-GLANCED', 'games', 'Someone glanced at you.', 'یکی بهت نگاه انداخت.'],
  game_said_ready: ['GAMES-WHO-SAID-IT', 'games', 'Today’s “Who said it?” is ready.', '«کی گفته؟» امروز آماده‌ست.'],
  game_tot_matches: ['GAMES-THIS-OR-THAT', 'games', 'Some people chose as you did.', 'چند نفر مثل تو انتخاب کردن.'],
  birthday: ['GAMES-BIRTHDAY', 'games', 'Happy birthday!', 'تولدت مبارک!'],
  focus_reset: ['GAMES-FOCUS', 'games', 'Choose this week’s focus.', 'تمرکز این هفته‌ت رو انتخاب کن.'],
  award_credited: ['REWARDS-LIFETIME', 'points', 'You got points.', 'امتیاز گرفتی.'],
  award_reversed: ['REWARDS-LIFETIME', 'points', 'Your points have changed.', 'امتیازت تغییر کرد.'],
  referral_rewarded: ['REWARDS-LIFETIME', 'points', 'Your friend finished signing up.', 'دوستت ثبت‌نامش رو تموم کرد.'],
  leaderboard_weekly: ['REWARDS-LEADERBOARD', 'leaderboard', 'This week’s leaderboard is in.', 'جدول این هفته اومد.'],
};

interface Wish {
  memberId: string;
  kind: NotificationKind;
  body?: string;
  link?: string;
  /** In place of the kind's own; null leaves the way to the kind and the link. */
  destination?: NoticeDestination | null;
}

const isDestination = (value: unknown): value is NoticeDestination =>
  typeof value === 'object' && value !== null && 'screenId' in value;

/** A notice of any kind, about the member's first conversation where it needs one. */
export const noticeSamples: Area = ({ control }, service) => {
  control.post('/notices', (request) => {
    const {
      memberId,
      kind,
      body = '',
      ...way
    } = fieldsOf<Wish>(request, {
      memberId: text,
      kind: oneOf(NOTIFICATION_KINDS),
      body: optional(text),
      link: optional(text),
      destination: optional(orNull(isDestination)),
    });
    const member = memberNamed(service, memberId);
    const [screen, dot, en, fa] = SAMPLES[kind];

    const conversation = dot === 'home' ? conversationsWith(service, member).at(0) : undefined;
    if (dot === 'home' && !conversation) refuse(409, 'no_conversation');
    const stranger = PEOPLE.findLast(({ gender }) => gender !== member.gender) ?? PEOPLE[0];
    const person = conversation ? peerIn(service, conversation, member.id) : membersOf(service)[stranger.id];
    const personal = en.includes('{name}');
    const named = (words: string) => words.replace('{name}', person.firstName ?? '');

    return notify(service, member, {
      kind,
      title: { fa: named(fa), en: named(en) },
      body: { fa: body, en: body },
      payload: personal
        ? { name: person.firstName, userId: person.id, threadId: conversation?.id }
        : { name: member.firstName, points: 1_200, cityFa: 'تهران', cityEn: 'Tehran' },
      photo: personal ? portraitOf(service, person) : null,
      destination: {
        screenId: `APP-${screen}`,
        params: conversation ? { conversationId: conversation.id } : personal ? { memberId: person.id } : {},
      },
      dot: {
        tab: dot === 'home' || dot === 'discover' ? dot : 'profile',
        rowKey: conversation ? `thread:${conversation.id}` : dot,
      },
      ...way,
    });
  });
};
