import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Draggable } from './Draggable';
import { isLocal, MAX_PHOTOS, type GalleryItem } from './gallery-items';
import { cellAt, cellCount, gridHeight, tileOf } from './grid-layout';
import { AddTile, PhotoTile } from './PhotoTile';

interface PhotoGridProps {
  items: GalleryItem[];
  /** Cells to offer; never fewer than there are photos. */
  slots?: number;
  /** The member's identity is verified. */
  verified: boolean;
  onAdd: () => void;
  onMenu?: (id: string) => void;
  onRetry: (id: string) => void;
  /** Without it a running upload can't be cancelled. */
  onCancel?: (id: string) => void;
  /** The photo being moved. */
  lifted?: string | null;
  onLift?: (id: string) => void;
  /** Without it photos can't be dragged. */
  onDrop?: (id: string, slot: number) => void;
  /** The photo whose menu is open. */
  target?: string | null;
  testID?: string;
}

export function PhotoGrid({
  items,
  slots = MAX_PHOTOS,
  verified,
  onAdd,
  onMenu,
  onRetry,
  onCancel,
  lifted,
  onLift,
  onDrop,
  target,
  testID = 'photo',
}: PhotoGridProps) {
  const [width, setWidth] = useState(0);
  const tile = tileOf(width);
  const cells = cellCount(items.length, slots);
  const free = Array.from({ length: cells - items.length }, (_, i) => items.length + i);
  return (
    <View
      testID={testID}
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      style={width > 0 && { height: gridHeight(cells, tile) }}
    >
      {width > 0 &&
        items.map((item, i) => {
          const { id } = item;
          const saved = !isLocal(id);
          return (
            <Draggable
              key={item.key}
              index={i}
              tile={tile}
              lifted={id === lifted}
              onLift={() => onLift?.(id)}
              onDrop={onDrop && saved ? (slot) => onDrop(id, slot) : undefined}
            >
              <PhotoTile
                item={item}
                n={i + 1}
                checked={i === 0 && verified && item.status === 'approved'}
                onMenu={onMenu && saved ? () => onMenu(id) : undefined}
                onRetry={() => onRetry(id)}
                onCancel={onCancel && (() => onCancel(id))}
                lifted={id === lifted}
                target={id === target}
                testID={`${testID}-${i}`}
              />
            </Draggable>
          );
        })}
      {width > 0 &&
        free.map((cell) => {
          const { x, y } = cellAt(cell, tile);
          return (
            <View key={cell} style={[styles.cell, tile, { start: x, top: y }]}>
              <AddTile selfieSlot={cell === 0} onAdd={onAdd} testID={`${testID}-add-${cell}`} />
            </View>
          );
        })}
    </View>
  );
}

const styles = StyleSheet.create({ cell: { position: 'absolute' } });
