import { logSim } from './sim';

/** Pages open beside the app; "tel:" and the like go to whatever the computer has for them. */
export async function openUrl(url: string): Promise<void> {
  logSim(`open ${url}`);
  if (/^https?:/.test(url)) window.open(url, '_blank', 'noopener');
  else window.location.assign(url);
}

/** A page can't open the browser's settings. */
export async function openAppSettings(): Promise<void> {
  logSim('open settings');
}
