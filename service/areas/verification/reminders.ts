import type { Area, Service } from '../../kit/service';
import { DAY, MINUTE } from '../../kit/time';
import { membersOf, type Member } from '../members';
import { notify } from '../notices';
import { checksOf, DOT } from './status';

/** The last of the days 1, 3, 7, 14, 21 … that has come; 0 before the first. */
const reminderDay = (days: number): number =>
  days >= 7 ? days - (days % 7) : ([3, 1].find((day) => day <= days) ?? 0);

function remind(service: Service, member: Member): void {
  const { selfie } = checksOf(member);
  if (member.verified || !selfie?.decidedAt) return;
  const day = reminderDay(Math.floor((service.now() - Date.parse(selfie.decidedAt)) / DAY));
  if (day <= (selfie.remindedOnDay ?? 0)) return;
  selfie.remindedOnDay = day;
  notify(service, member, {
    kind: 'verification_reminder',
    title: {
      fa: 'هنوز تأیید نشدی — یه سلفی دیگه بگیر.',
      en: 'You aren’t verified yet — take another selfie.',
    },
    body: { fa: 'کمتر از یه دقیقه وقت می‌بره.', en: 'It takes less than a minute.' },
    payload: {},
    destination: { screenId: 'APP-VERIFY-LIVE-SELFIE', params: {} },
    dot: DOT,
    replaces: true,
  });
}

/** After a selfie that was refused, until another is sent. */
export const verificationReminders: Area = ({ api }, service) => {
  function round() {
    for (const member of Object.values(membersOf(service))) remind(service, member);
    service.later(MINUTE, round);
  }
  round();
  // A clock that was moved needn't wait for the next round.
  api.addHook('onRequest', async ({ member }) => {
    if (member) remind(service, member);
  });
};
