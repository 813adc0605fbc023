import { onSim, sim } from './sim';

/** A browser hands no links to a running page: only simulated ones arrive. */
export const onSystemLink = (fn: (link: string) => void): (() => void) =>
  onSim('link', () => {
    if (sim.link) fn(sim.link);
  });
