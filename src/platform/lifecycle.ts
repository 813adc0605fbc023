import { AppState, type AppStateStatus } from 'react-native';

import type { AppPhase } from './types';

export type { AppPhase };

function phaseOf(state: AppStateStatus): AppPhase {
  return state === 'background' || state === 'inactive' ? state : 'active';
}

export function appPhase(): AppPhase {
  return phaseOf(AppState.currentState);
}

export function onAppPhase(fn: (phase: AppPhase) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => fn(phaseOf(state)));
  return () => subscription.remove();
}
