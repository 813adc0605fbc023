import type { AccountState, DeletionAnswer } from '@/core/wire/registration';

import { fieldsOf, flag } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { DAY, iso } from '../kit/time';
import { membersOf, perMember, removeMember, signedIn, type Member } from './members';

const DELETION_AFTER = 14 * DAY;

export const accountOf = perMember<AccountState>('account', () => ({
  paused: false,
  deletionDueAt: null,
  restoredAt: null,
}));

export function restoreAccount(service: Service, member: Member): AccountState {
  const account = accountOf(member);
  if (!account.deletionDueAt) return account;
  return Object.assign(account, { deletionDueAt: null, restoredAt: iso(service.now()) });
}

export function deleteWhatIsDue(service: Service): void {
  for (const member of Object.values(membersOf(service))) {
    const { deletionDueAt } = accountOf(member);
    if (deletionDueAt && Date.parse(deletionDueAt) <= service.now()) removeMember(service, member.id);
  }
}

export const account: Area = ({ api }, service) => {
  api.get('/account', (request): AccountState => accountOf(signedIn(request)));

  api.post('/account/pause', (request): AccountState => {
    const state = accountOf(signedIn(request));
    const { paused } = fieldsOf(request, { paused: flag });
    if (state.deletionDueAt) refuse(409, 'deletion_scheduled');
    return Object.assign(state, { paused });
  });

  api.post('/account/delete', (request): DeletionAnswer => {
    const state = accountOf(signedIn(request));
    const deletionDueAt = state.deletionDueAt ?? iso(service.now() + DELETION_AFTER);
    return Object.assign(state, { deletionDueAt });
  });

  api.post('/account/restore', (request): AccountState => restoreAccount(service, signedIn(request)));
};
