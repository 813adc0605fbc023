import { logSim } from '../sim';

/** A browser has no earpiece. */
export function routeCallAudio(target: 'speaker' | 'earpiece', _video: boolean): void {
  logSim(`call audio ${target}`);
}

export function endCallAudio(): void {
  logSim('call audio rest');
}
