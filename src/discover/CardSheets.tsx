import { router } from 'expo-router';

import { InterestNoteSheet } from '@/cards/InterestNoteSheet';
import { shortPerson } from '@/cards/mutual-store';
import type { ProfileCard } from '@/core/wire/discover';
import { BlockDialog } from '@/safety/BlockDialog';
import { reportHref, unsafeHref } from '@/safety/report-links';
import { ReportMenu, type ReportChoice } from '@/safety/ReportMenu';

import type { CardActions } from './card-actions';

/** The card stays once nothing is open, so that its name doesn't vanish from a closing sheet. */
export interface CardSheet {
  card: ProfileCard;
  open: 'note' | 'report' | 'block' | null;
}

interface CardSheetsProps extends CardSheet {
  actions: CardActions;
  onChange: (sheet: CardSheet) => void;
}

/** What opens about one person of the deck. */
export function CardSheets({ card, open, actions, onChange }: CardSheetsProps) {
  const { id, firstName: name } = card;
  const close = () => onChange({ card, open: null });

  function choose(choice: ReportChoice) {
    onChange({ card, open: choice === 'block' ? 'block' : null });
    if (choice === 'hide') void actions.pass(card, true);
    if (choice === 'unsafe') router.push(unsafeHref(id, { entry: 'card', name }));
    if (choice === 'profile') router.push(reportHref(id, { entry: 'card', name }));
  }

  return (
    <>
      <InterestNoteSheet
        person={open === 'note' ? shortPerson(card) : null}
        birthday={card.birthdayToday}
        onClose={close}
        onSent={(person) => void actions.leave(person, 'leaveLike')}
      />
      <ReportMenu open={open === 'report'} name={name} onClose={close} onChoose={choose} />
      <BlockDialog open={open === 'block'} userId={id} name={name} onClose={close} />
    </>
  );
}
