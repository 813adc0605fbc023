import { createContext, use, useEffect, useId, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { createStore, useStore } from 'zustand';

import { keepToModal, usePutAway } from './cover';

interface Entry {
  key: string;
  node: ReactNode;
  modal: boolean;
}

/** What is lifted above the screens. Kept outside React state: the host must not redraw the owners of the content. */
function createPortals() {
  const store = createStore<{ entries: Entry[] }>(() => ({ entries: [] }));
  return {
    store,
    /** New content of a key that is there already keeps its place in the stack. */
    mount(mounted: Entry) {
      const { entries } = store.getState();
      const known = entries.some(({ key }) => key === mounted.key);
      store.setState({
        entries: known
          ? entries.map((entry) => (entry.key === mounted.key ? mounted : entry))
          : [...entries, mounted],
      });
    },
    unmount(key: string) {
      store.setState(({ entries }) => ({ entries: entries.filter((entry) => entry.key !== key) }));
    },
  };
}

type Portals = ReturnType<typeof createPortals>;

const PortalContext = createContext<Portals | null>(null);

export function PortalHost({ children }: { children: ReactNode }) {
  const [portals] = useState(createPortals);
  return (
    <PortalContext value={portals}>
      {children}
      <PortalLayer portals={portals} />
    </PortalContext>
  );
}

function PortalLayer({ portals }: { portals: Portals }) {
  const { entries } = useStore(portals.store);
  if (!entries.length) return null;
  return (
    <View pointerEvents="box-none" style={styles.layer}>
      {entries.map(({ key, node, modal }) => (
        <Lifted key={key} modal={modal}>
          {node}
        </Lifted>
      ))}
    </View>
  );
}

function Lifted({ modal, children }: { modal: boolean; children: ReactNode }) {
  const away = usePutAway();
  useEffect(() => (modal && !away ? keepToModal() : undefined), [modal, away]);
  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, away && styles.away]}>
      {children}
    </View>
  );
}

/** Draws its children above every screen, below sheets and dialogs. While a modal one is up, only it can be reached. */
export function Portal({ modal = false, children }: { modal?: boolean; children: ReactNode }) {
  const portals = use(PortalContext);
  const key = useId();

  useEffect(() => {
    portals?.mount({ key, node: children, modal });
  });
  useEffect(() => () => portals?.unmount(key), [portals, key]);

  return null;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 900, elevation: 900 },
  away: { display: 'none' },
});
