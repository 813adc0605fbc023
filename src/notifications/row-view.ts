import { path } from '@/core/path';
import type { AppNotification } from '@/core/wire/notices';
import { formatNumber } from '@/i18n/numbers';
import { translate, type Lang, type TextKey, type Variables } from '@/i18n/translate';

import { textOf } from './notice-ref';
import { notificationRoute } from './notice-routes';

export const ACTION_LABELS = {
  reply: 'j9.n.reply',
  sayHello: 'j9.n.sayHello',
  see: 'j9.n.see',
  seeProfile: 'j9.n.seeProfile',
  details: 'j9.n.details',
  meet: 'j9.n.meet',
  play: 'j9.u.nPlay',
  seeWho: 'j9.u.nSeeWho',
  letsGo: 'j9.u.nLetsGo',
  set: 'j9.u.nSet',
} as const satisfies Record<string, TextKey>;

export type RowIcon =
  | 'sparkle'
  | 'compass'
  | 'game'
  | 'cake'
  | 'star'
  | 'download'
  | 'phone'
  | 'support'
  | 'photo'
  | 'voice'
  | 'gift'
  | 'warning'
  | 'podium'
  | 'bell';

/** What stands at the start of a row. */
export type NoticeLead = 'person' | 'verified' | 'verification' | 'safety' | RowIcon;

export interface NoticeRowView {
  title: string;
  body?: string;
  action: keyof typeof ACTION_LABELS;
  lead: NoticeLead;
  /** Null for a row that opens the sheet of a finished review. */
  route: string | null;
  /** A row about points, which shows its body in place of a button. */
  variant?: 'notice';
}

/** A newer service may send kinds that this version doesn't know. */
export type RowSource = Pick<AppNotification, 'title' | 'body' | 'payload' | 'destination'> & {
  id?: string;
  kind?: string;
  link?: string | null;
};

const NOTICED = new Map<unknown, TextKey>([
  ['photo', 'j9.n.noticedPhoto'],
  ['answer', 'j9.u.nNoticedAnswer'],
  ['voice', 'j9.u.nNoticedVoice'],
]);

/** What a row or a banner shows of a notice. */
export function rowView(notice: RowSource, lang: Lang): NoticeRowView {
  const threadId = textOf(notice.payload.threadId);
  const route = notificationRoute({ ...notice, threadId });
  return { title: notice.title, action: 'see', route, ...ownLook(notice, lang) };
}

function ownLook(
  { kind, title, body: sent, payload, destination }: RowSource,
  lang: Lang,
): Partial<NoticeRowView> & Pick<NoticeRowView, 'lead'> {
  const t = (key: TextKey, variables?: Variables) => translate(lang, key, variables);
  const body = sent || undefined;
  const name = textOf(payload.name);
  const { points } = payload;
  const n =
    typeof points === 'number' &&
    Number.isFinite(points) &&
    points > 0 &&
    formatNumber(Math.round(points), lang);

  switch (kind) {
    case 'message': {
      const opened = name && payload.first === true;
      return { lead: 'person', action: 'reply', title: opened ? t('j9.n.message', { name }) : title };
    }
    case 'match':
      return { lead: 'person', action: 'sayHello', title: name ? t('j9.n.match', { name }) : title };
    case 'interest': {
      const userId = textOf(payload.userId);
      const orElse = (route: string) => (destination ? {} : { route });
      if (!name || !userId) return { lead: 'sparkle', title: t('j9.n.glance'), ...orElse('/games/glance') };
      const noticed = t(NOTICED.get(payload.element) ?? 'j9.u.nNoticed', { name });
      return { lead: 'person', title: noticed, ...orElse(path`/person/${userId}`) };
    }
    case 'saved_person_verified':
    case 'verified_interest':
      return { lead: 'person', body };
    case 'verification_approved':
      return { lead: 'verified', action: 'seeProfile', title: t('j9.n.verified') };
    case 'verification_rejected':
      return { lead: 'verification' };
    case 'verification_reminder':
    case 'verification_submitted':
      return { lead: 'verification', body };
    case 'safety_report_reviewed':
      return { lead: 'safety', action: 'details', title: t('j9.n.review'), route: null };
    case 'safety_warning':
    case 'safety_account_action':
      return { lead: 'safety', action: 'details' };
    case 'new_people_intention': {
      const city = textOf(lang === 'fa' ? payload.cityFa : payload.cityEn);
      const news = city ? t('j9.n.newPeople', { city }) : t('j9.u.nNewPeopleNoCity');
      return { lead: 'compass', action: 'meet', title: news };
    }
    case 'game_glance_ready':
      return { lead: 'game', action: 'play', title: t('j8.notice.row.glance') };
    case 'game_said_ready':
    case 'game_chat_turn':
      return { lead: 'game' };
    case 'game_tot_matches':
      return { lead: 'game', action: 'seeWho' };
    case 'birthday': {
      const wish = name ? t('j8.notice.row.birthday', { name }) : t('j8.notice.row.birthdayNoName');
      return { lead: 'cake', action: 'letsGo', title: wish };
    }
    case 'focus_reset':
      return { lead: 'star', action: 'set' };
    case 'data_export_ready':
      return { lead: 'download' };
    case 'call_missed':
      return { lead: 'phone', action: 'reply' };
    case 'support_reply':
      return { lead: 'support' };
    case 'photo_approved':
    case 'photo_rejected':
      return { lead: 'photo' };
    case 'voice_intro_approved':
    case 'voice_intro_rejected':
      return { lead: 'voice' };
    case 'award_credited': {
      const award = n ? t('j9.pts.award', { n }) : title;
      return { lead: 'gift', variant: 'notice', title: award, body: t('j9.pts.awardBody') };
    }
    case 'award_reversed': {
      const why = n ? t('j9.pts.reversedBody', { n }) : (body ?? t('j9.pts.reversedBodyNoCount'));
      return { lead: 'warning', variant: 'notice', title: t('j9.pts.reversed'), body: why };
    }
    case 'referral_rewarded': {
      const reward = n ? t('j9.pts.referral', { n }) : title;
      return { lead: 'podium', variant: 'notice', title: reward, body: t('j9.pts.referralBody') };
    }
    case 'leaderboard_weekly':
      return { lead: 'podium', body };
    default:
      return { lead: 'bell', body };
  }
}
