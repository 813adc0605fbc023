import { createContext, use, useEffect, useRef } from 'react';
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollView,
  View,
} from 'react-native';

/** Keeps a view in sight until the returned function is called. */
type Show = (view: View | null) => () => void;

export const SightContext = createContext<Show>(() => () => {});

/** For a view that has to be seen while `on`: the field being typed in, a message. */
export function useSeen(on = true) {
  const view = useRef<View>(null);
  const show = use(SightContext);
  useEffect(() => (on ? show(view.current) : undefined), [on, show]);
  return view;
}

/** A field's message stands below it, a message's field above. */
const BELOW = 44;
const ABOVE = 100;

/** Scrolls to what asks to be seen, and again when the keyboard takes its room. */
export function useSight() {
  const scroller = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const port = useRef({ top: 0, height: 0 });
  const wanted = useRef<View | null>(null);
  const asked = useRef(false);

  const bring = () => {
    if (!wanted.current || !content.current) return;
    wanted.current.measureLayout(content.current, (_x, y, _width, height) => {
      const end = y + height + BELOW - port.current.height;
      if (end > port.current.top) scroller.current?.scrollTo({ y: end });
      else if (y < port.current.top) scroller.current?.scrollTo({ y: Math.max(0, y - ABOVE) });
    });
  };

  const show: Show = (view) => {
    // Of several messages that appear together, the first is read first.
    if (!asked.current) {
      asked.current = true;
      wanted.current = view;
      requestAnimationFrame(() => {
        asked.current = false;
        bring();
      });
    }
    return () => {
      if (wanted.current === view) wanted.current = null;
    };
  };

  return {
    show,
    content,
    scroller: {
      ref: scroller,
      scrollEventThrottle: 64,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        port.current.top = nativeEvent.contentOffset.y;
      },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        const { height } = nativeEvent.layout;
        const shrunk = height < port.current.height;
        port.current.height = height;
        if (shrunk) bring();
      },
    },
  };
}
