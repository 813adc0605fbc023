import type { Call, CallState } from '../wire/calls';

const STATES: CallState[] = ['ringing', 'active', 'ended'];

export const ringsHere = ({ state, direction }: Call): boolean =>
  state === 'ringing' && direction === 'incoming';

/** Answers and events overtake each other, but a call never goes back: an ended one stays so. */
export const laterCall = (known: Call | null | undefined, arrived: Call): Call =>
  known && STATES.indexOf(known.state) > STATES.indexOf(arrived.state) ? known : arrived;
