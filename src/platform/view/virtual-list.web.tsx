import Base from '@react-native/virtualized-lists/Lists/VirtualizedList';
import { createContext, useEffect, useImperativeHandle, useRef, type Ref } from 'react';
import {
  ScrollView,
  StyleSheet,
  View,
  type CellRendererProps,
  type VirtualizedList,
  type VirtualizedListProps,
} from 'react-native';

type Props<T> = VirtualizedListProps<T> & { ref?: Ref<VirtualizedList<T>> };

// In development the list asks the phone's scroll view whether it stands inside another; the browser's has no such thing.
Object.assign(ScrollView, { Context: createContext(null) });

const cells = new WeakMap<object, CellRendererProps<unknown>['onLayout']>();
const places = new WeakMap<object, string>();

function Cell({ onLayout, onFocusCapture, style, children }: CellRendererProps<unknown>) {
  const keep = (node: View | null) => void (node && cells.set(node, onLayout));
  const web = { onFocusCapture };
  return (
    <View ref={keep} onLayout={onLayout} style={style} {...web}>
      {children}
    </View>
  );
}

/** The phone's own list: react-native-web's copy is older and loses its place when a page is put in front. */
export function VirtualList<T>({ ref, ...props }: Props<T>) {
  const list = useRef<VirtualizedList<T>>(null);
  useImperativeHandle(ref, () => list.current!);

  useEffect(() => {
    const node = (list.current as unknown as { getScrollableNode(): HTMLElement }).getScrollableNode();
    const content = node.firstElementChild as HTMLElement;

    // A browser tells new sizes only; the list has to know as well that a row has moved.
    const moved = new ResizeObserver(() => {
      for (const cell of content.children as unknown as HTMLElement[]) {
        const { offsetLeft: x, offsetTop: y, offsetWidth: width, offsetHeight: height } = cell;
        const place = [x, y, width, height].join();
        if (places.get(cell) === place) continue;
        places.set(cell, place);
        cells.get(cell)?.({ nativeEvent: { layout: { x, y, width, height } } } as never);
      }
    });
    moved.observe(content);

    // An inverted list is drawn upside down, and the browser turns the wheel with it.
    function turn(event: WheelEvent) {
      if (event.ctrlKey) return;
      // Or the stack would take a trackpad's scrolling for its back swipe, and redraw its screens at every step.
      if (Math.abs(event.deltaY) > Math.abs(event.deltaX)) event.stopPropagation();
      event.preventDefault();
      node.scrollTop -= event.deltaY;
    }
    if (props.inverted) node.addEventListener('wheel', turn, { passive: false });
    return () => {
      moved.disconnect();
      node.removeEventListener('wheel', turn);
    };
  }, [props.inverted]);

  const grows = StyleSheet.flatten(props.contentContainerStyle)?.flexGrow;
  return (
    <Base
      ref={list}
      {...props}
      style={[props.style, styles.list]}
      contentContainerStyle={[props.contentContainerStyle, !grows && styles.stacked]}
      CellRendererComponent={Cell as never}
    />
  );
}

const styles = StyleSheet.create({
  // Without a ground of its own a list is painted anew for every frame that it moves, unless it says that it will.
  list: { willChange: 'scroll-position' } as object,
  // For one new row a browser lays out all the rows of a flexible box, which takes five times as long.
  stacked: { display: 'block' } as object,
});
