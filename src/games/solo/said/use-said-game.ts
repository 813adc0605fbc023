import { useState } from 'react';

import { playApi, saidQuery, useNotesQuota } from '@/cards/play/play-api';
import { useSendInterest } from '@/cards/use-send-interest';
import { track } from '@/core/telemetry/analytics';
import type { SaidGuessResult } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { useVerifyGate } from '@/identity/use-verify-gate';
import { useJustBlocked } from '@/safety/just-blocked';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { useSingleFlight } from '@/ui/use-single-flight';

import { isRoundClosed } from '../round-closed';
import { useRound } from '../use-round';
import { faceState } from './face-state';

interface Answer extends SaidGuessResult {
  picked: string;
}

export function useSaidGame() {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const blocked = useJustBlocked();
  const { guard, sheet } = useVerifyGate();
  const notesOn = useNotesQuota().data?.notesOn ?? true;
  const { query, state, round, played, hold, refresh, end } = useRound('said', saidQuery);
  const [picked, setPicked] = useState<string | null>(null);
  const [answer, setAnswer] = useState<Answer | null>(null);
  const [noteOpen, setNoteOpen] = useState(false);
  const [note, setNote] = useState('');
  const [sentTo, setSentTo] = useState<string | null>(null);
  const flight = useSingleFlight();

  const shown = round ?? played;
  const faces = (shown?.candidates ?? []).filter(({ id }) => !blocked.includes(id));
  const author = answer && faces.find(({ id }) => id === answer.authorId);

  function next() {
    setPicked(null);
    setAnswer(null);
    setNoteOpen(false);
    setNote('');
    setSentTo(null);
    end();
    refresh();
  }
  function failed(error: unknown) {
    setPicked(null);
    if (isRoundClosed(error)) next();
    else showError(error);
  }

  function guess(id: string) {
    if (!round || answer || flight.busy) return;
    feedback('select');
    setPicked(id);
    hold();
    flight.run(() =>
      playApi.saidGuess(round.id, id).then((result) => {
        track('game_answer', { game: 'said' });
        feedback(result.correct ? 'saidRight' : 'miss');
        setAnswer({ ...result, picked: id });
        refresh();
      }, failed),
    );
  }

  function skip() {
    if (round) flight.run(() => playApi.saidSkip(round.id).then(next, failed));
  }

  const { send, pending } = useSendInterest({
    onSent({ matched }, { person }) {
      setSentTo(person.id);
      setNoteOpen(false);
      if (!matched) toast.show({ kind: 'success', text: t('j8.said.sent') });
    },
  });

  return {
    query,
    state,
    /** The one just played stays until the next has come. */
    shown,
    faces: faces.map((face) => ({ face, state: faceState(face.id, picked, answer) })),
    /** The faces take no guess now. */
    closed: !round || !!answer || flight.busy,
    answer,
    author,
    guess,
    skip,
    next,
    interest: {
      offered: !!author && sentTo !== author.id,
      notesOn,
      noteOpen: noteOpen && !!author,
      note,
      setNote(text: string) {
        // What is on its way can't be changed any more.
        if (pending) return;
        setNote(text);
        // The retry of a failure would send the note as it was.
        toast.endComplaint();
      },
      pending,
      start() {
        if (!author) return;
        const go = () => (notesOn ? setNoteOpen(true) : send({ person: author }));
        guard('interest', go, { name: author.firstName });
      },
      send: () => author && send({ person: author, note }),
    },
    sheet,
  };
}
