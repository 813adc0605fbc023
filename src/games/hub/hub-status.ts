import type { PlayHub } from '@/core/wire/play';
import type { I18n } from '@/i18n/use-i18n';

export type HubGame = 'glance' | 'said' | 'tot' | 'xo' | 'bottle';

/** What waits for the member in a game; null until the service has said. */
export function hubStatus(t: I18n['t'], game: HubGame, hub: PlayHub | undefined): string | null {
  if (game === 'xo' || game === 'bottle') return t('j8.hub.inChat');
  if (!hub) return null;
  const { glance, said, tot } = hub;
  if (game === 'glance') return t(glance.ready ? 'j8.hub.glance.ready' : 'j8.hub.glance.none');
  if (game === 'said')
    return said.ready ? t('j8.hub.said.left', { n: said.left }) : t('j8.hub.said.tomorrow');
  if (tot.answered >= tot.total) return t('j8.hub.tot.done');
  return t(tot.answered ? 'j8.hub.tot.partial' : 'j8.hub.tot.new');
}

/** The one game that is marked as ready. */
export const readyGame = (hub: PlayHub | undefined): HubGame | null =>
  hub?.glance.ready ? 'glance' : hub?.said.ready ? 'said' : null;
